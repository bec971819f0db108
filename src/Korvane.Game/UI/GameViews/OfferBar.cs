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
        Put(offer, slot);
        Add(offer);
    }

    protected override void OnArrange(Vector2 size)
    {
        var isFolded = size.X < LeastWidth;
        foreach (var (button, slot) in _offers)
        {
            if (button.IsFolded == isFolded || button.ParentWidget != this) // the player may have put it elsewhere
                continue;
            button.IsFolded = isFolded;
            Put(button, slot);
        }

        base.OnArrange(size);
    }

    private static void Put(GameActionButton offer, int slot) => offer.Place = Place.Bottom(0, slot * (offer.Width + Gap));
}
