using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>A row that is wider than its window and moves by whole cards: by the wheel or from code, never by dragging.</summary>
public sealed class LobbySnapScrollRect : Clip
{
    private const float SnapSeconds = 0.2f;

    private float _step;
    private int _lastIndex;

    public LobbySnapScrollRect(float gap)
    {
        CatchesPointer = true;
        Add(Content = new Row(gap, items: Align.Stretch).At(Place.LeftEdge()));
        On(PointerKind.Scroll, data => Step(Math.Sign(Math.Abs(data.Delta.Y) > Math.Abs(data.Delta.X) ? -data.Delta.Y : data.Delta.X)));
    }

    public event Action? IndexChanged;

    public Row Content { get; }

    /// <summary>Of the first card in sight.</summary>
    public int Index { get; private set; }

    public bool CanStepForward => Index < _lastIndex;
    public bool CanStepBack => Index > 0;

    /// <param name="step">A card and the gap after it.</param>
    public void Configure(float step, int lastIndex)
    {
        Host.Tweens.Kill(Content);
        (_step, _lastIndex) = (step, Math.Max(lastIndex, 0));
        Index = Math.Min(Index, _lastIndex);
        Content.Rect.AnchoredPosition = new Vector2(-Index * step, 0);
        IndexChanged?.Invoke();
    }

    /// <param name="cards">Back when below zero.</param>
    public void Step(int cards)
    {
        var index = Math.Clamp(Index + cards, 0, _lastIndex);
        if (index == Index)
            return;

        Index = index;
        Host.Tweens.Kill(Content);
        Content.SlideTo(new Vector2(-index * _step, 0), SnapSeconds).With(Ease.OutQuad);
        IndexChanged?.Invoke();
    }
}
