using Newtonsoft.Json.Linq;

namespace Tarn;

/// Reads how far a save is from its sections, and puts it into words for the player.
public interface ICloudProgressRule
{
    CloudProgress Read(JObject? sections);
    string Describe(CloudProgress progress);
    string Detail(JObject? sections, DateTime? savedAt);          // saved at: UTC
}
