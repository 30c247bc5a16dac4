namespace Pennyway;

/// One of today's tasks.
public sealed class TaskSave
{
    public string kind = "";
    public int target;
    public int progress;
    public int reward;                                                    // cents
    public bool claimed;
    public string picture = "";                                           // a product whose icon shows the task

    public bool Done => target > 0 && progress >= target;
}
