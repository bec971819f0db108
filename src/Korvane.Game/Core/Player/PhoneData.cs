using Korvane.Game.Meta.Phone;

namespace Korvane.Game.Core.Player;

public sealed class PhoneData
{
    /// <summary>Sent and received ones, in the order in which they came. The server replaces the list.</summary>
    public List<MessageData> Messages { get; set; } = [];
}
