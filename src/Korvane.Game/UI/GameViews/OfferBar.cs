using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>
/// Offers stand side by side below the player, each in its own slot. On a screen narrower than 16:10 they keep only their
/// sign and their key, or they would lie on their neighbours.
/// </summary>
public sealed class OfferBar : Panel
{
    private const float LeastWidth = 1152, Gap = 10;

    private readonly List<(GameActionButton Button, int Slot)> _offers = [];

    public OfferBar() => this.At(HudPlaces.Offers);

    /// <param name="slot">-1, 0 or 1.</param>
    public void Add(GameActionButton offer, int slot)
    {
        _offers.Add((offer, slot));
        Add(offer);
    }

    protected override void OnArrange(Vector2 size)
    {
        foreach (var (button, slot) in _offers)
        {
            var isHere = button.ParentWidget == this; // the player may have put it elsewhere
            button.IsFolded = isHere && size.X < LeastWidth;
            if (isHere)
                Put(button, (size.X - button.Width) / 2 + slot * (button.Width + Gap), 0, button.Width, size.Y);
        }
    }
}
