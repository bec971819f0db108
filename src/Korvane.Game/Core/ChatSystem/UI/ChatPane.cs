using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.Core.ChatSystem.UI;

/// <summary>
/// Holds the lines over the open street, and only whoever reads or writes there sees its shade. What hangs in the world keeps
/// clear of the lines all the same.
/// </summary>
internal sealed class ChatPane() : Column(gap: 4, padding: new Edges(5, 8))
{
    private static readonly Surface Shade = new()
    {
        Fill = Fill.Horizontal(Palette.Night.WithAlpha(0.78f), Palette.Night.WithAlpha(0.6f)), Corners = 14,
    };

    public bool HasShade
    {
        get => Surface is not null;
        set => Surface = value ? Shade : null;
    }

    protected override bool IsPanel => true;
}
