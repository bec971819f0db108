using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Spawn;

/// <summary>Asks where in the city to begin.</summary>
public sealed class SpawnView : BaseView
{
    private readonly Row _cards = new(gap: 20, justify: Justify.Center);

    public event Action<SpawnVariantData>? SpawnSelected;

    public SpawnView()
    {
        Add(Pieces.Shade(0.35f));
        Add(new Column(gap: 28) { new Label("_spawnTitle", TextRole.Title), _cards }.At(Place.Center()));
    }

    public void Initialize(IReadOnlyList<SpawnVariantData> variants)
    {
        _cards.Object.DestroyChildren();
        foreach (var variant in variants)
            _cards.Add(Card(variant));
    }

    private Widget Card(SpawnVariantData variant) => new Column(gap: 16, padding: new Edges(20, 24))
    {
        new Image(variant.Image, 56) { Tint = Palette.Accent },
        Pieces.Literal(variant.Text, TextRole.Strong),
        new Button("_spawnHere", () => SpawnSelected?.Invoke(variant)),
    }.Painted(Surfaces.Card).Sized(width: 220);
}
