using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.KeyHints;

/// <summary>Shows a newcomer the first keys, at the edge of the picture.</summary>
public sealed class KeyHintsView : BaseView
{
    private const float FadeSeconds = 0.5f;

    private KeyList? _list; // null while there is nothing to teach

    public KeyHintsView() => BlocksPointer = false;

    /// <summary>Instead of the set before; null for none.</summary>
    public void Show(KeySet? keys)
    {
        _list?.FadeTo(0, FadeSeconds).OnEnd(_list.Object.Destroy);
        _list = keys is null ? null : new KeyList(keys.TitleKey, keys.First) { Padding = new Edges(14, 12), MinWidth = HudPlaces.SmallMap.Width };
        if (_list is null)
            return;

        Add(_list.Painted(Surfaces.Chip).At(HudPlaces.FirstKeys).Faded(0));
        _list.FadeTo(1, FadeSeconds);
    }

    /// <summary>The line that the player writes in the chat stands in the same place.</summary>
    public void MakeRoom(bool isTyping) => _list?.Visible = !isTyping;

    public void Tick(KeyHint hint) => _list?.Tick(hint);
}
