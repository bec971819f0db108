using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.Core.ChatSystem.UI;

/// <summary>What somebody said, on just so much shade that it can be read before a white wall at noon.</summary>
internal sealed class ChatLine : Column
{
    public static readonly Edges Room = new(7, 1);
    public static readonly Surface Shade = new() { Fill = Palette.Night.WithAlpha(0.74f), Corners = 7 };

    private readonly Label _text = new() { UsesMarkup = true, Wraps = true, Size = 13, Glow = Color.Black.WithAlpha(0.55f) };
    private readonly Column _paper;

    public ChatLine() : base(items: Align.Start) => Add(_paper = new Column(padding: Room) { _text });

    /// <summary>Not on the shade of the whole pane.</summary>
    public bool HasShade
    {
        set => _paper.Surface = value ? Shade : null;
    }

    public string Text
    {
        set => _text.Text = value;
    }
}
