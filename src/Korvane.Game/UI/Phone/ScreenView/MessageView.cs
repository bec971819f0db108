using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>A bubble, or the day above those that follow.</summary>
public sealed class MessageView : Row
{
    private const float Room = 54; // left free beside each bubble

    private static readonly Surface Own = new() { Fill = Color.FromHex("6A5AE0"), Corners = new Corners(16, 5, 16, 16) };
    private static readonly Surface Theirs = new() { Fill = Color.White.WithAlpha(0.14f), Corners = new Corners(5, 16, 16, 16) };

    private readonly Label _message = new() { Wraps = true };
    private readonly Column _bubble;

    public MessageView() => Add(_bubble = new Column(padding: new Edges(13, 8)) { _message });

    public void Initialize(Line line)
    {
        (_message.Text, _message.Role) = (line.Text, line.IsDay ? TextRole.Caption : TextRole.Body);
        _bubble.Surface = line.IsDay ? null : line.IsOwn ? Own : Theirs;
        (Justify, Padding) = line.IsDay ? (Justify.Center, default) : line.IsOwn ? (Justify.End, new Edges(Room, 0, 0, 0)) : (Justify.Start, new Edges(0, 0, Room, 0));
    }

    /// <summary>What players wrote, or the name of a day.</summary>
    public readonly record struct Line(string Text, bool IsOwn, bool IsDay);
}
