using Korvane.Game.Core.ChatSystem;

namespace Korvane.Game.Meta.Chat;

/// <summary>A channel that players can write into.</summary>
/// <param name="Command">What they type before a space to choose it. Factions have two: of the state, and of the others.</param>
/// <param name="UseButton">Without a button it can still be typed.</param>
/// <param name="CostsMoney">It is chosen for one line only, or the next remark to a friend would be paid for as well.</param>
public sealed record Chat(EChatType Type, string LocalizedNameKey, IReadOnlyList<string> Command, bool UseButton = true, bool CostsMoney = false);

public sealed record ChatsConfig
{
    /// <summary>One of the others.</summary>
    public EChatType DefaultChatType { get; init; } = EChatType.LongDistance;

    /// <summary>In the order of their buttons.</summary>
    public IReadOnlyList<Chat> Chats { get; init; } = [];
}
