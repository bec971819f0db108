using Korvane.Game.Meta.Phone.Services;
using Quillon.Interface;

namespace Korvane.Game.Meta.Phone;

/// <summary>Ready to be read: a text of the server's is translated by now.</summary>
public readonly record struct DialogMessage(bool IsOutcoming, MessageData MessageData);

/// <summary>A conversation, the oldest message first. Equal are only those with the same array.</summary>
public readonly record struct DialogData(ContactData Contact, DialogMessage[] DialogMessages);

/// <summary>A conversation in the list of all. The timestamp is that of the newest message.</summary>
public readonly record struct DialogViewData(long Timestamp, DialogData DialogData, string Sender, Picture? Avatar)
{
    public bool Equals(DialogViewData other) => (Timestamp, DialogData, Sender) == (other.Timestamp, other.DialogData, other.Sender);

    public override int GetHashCode() => HashCode.Combine(Timestamp, DialogData, Sender);
}
