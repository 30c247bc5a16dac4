namespace Tarn;

/// Asks for a rating in the store, rarely.
public interface IStoreReviewService
{
    bool ShouldAskAfterWin(int level);

    /// True when the question was shown.
    Task<bool> TryAskAfterWin(int level);

    Task Ask();
}
