/*
 * Shows the picking game and passes picks on, without knowing the rules. The constructor lays out
 * the fixed frame; Show then fills the clip with a background and one plant for each place. A
 * pressed plant comes back through Collect, which plays it out and raises PlantCollected for the
 * game, and the game answers with SetCounter. The timer is fed from outside as a share of the
 * whole time.
 */
using Korvane.Game.Core.Farm;
using Korvane.Game.Core.Minigames.MinigamesService;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Maths;
using Quillon.Tweens;

namespace Korvane.Game.Core.Minigames.FarmMinigame;

/// <summary>A bed, a bush or a tree with ripe things on it, the time that is left, and how many are in the basket.</summary>
public sealed class FarmMinigameCanvas : Canvas
{
    public static readonly Vector2 PictureSize = new(640, 360);

    private const float PlantSize = 76, FlySeconds = 0.22f;

    private readonly Clip _background = new(14) { Place = Place.Center() };
    private readonly Label _hint = new("_farmHint") { Size = 13, Color = Palette.Dim };
    private readonly Label _counter = new() { Role = TextRole.Strong };
    private readonly ProgressBar _timer = new(1, 8);

    public FarmMinigameCanvas()
    {
        (FreesCursor, Order) = (true, MinigameBase.Layer);
        Add(new Column(gap: 14, padding: new Edges(22, 18, 22, 22))
        {
            new Row(gap: 12) { new Label("_farmPick", TextRole.Strong), _hint, new Spacer(), _counter },
            _background.Sized(PictureSize.X, PictureSize.Y),
            _timer,
        }.Painted(Surfaces.Glass).At(Place.Center()));
    }

    public event Action? PlantCollected;

    public void Show(FarmBackground background, ECropType crop, IReadOnlyList<Vector2> places, RandomSource random)
    {
        _hint.Visible = crop == ECropType.Carrot; // of which one sees little
        // Clears the earlier background and its plants, so that Show can be called again without
        // old ones staying pickable.
        _background.Object.DestroyChildren();
        _background.Add(background.Build());
        foreach (var place in places)
        {
            var plant = new FarmMinigamePlant(crop, random.RangeInclusive(-15, 15));
            plant.Collected += Collect;
            _background.Add(plant.Sized(PlantSize, PlantSize).At(Place.Center(place.X, place.Y)));
        }
    }

    public void SetCounter(int collected, int total) => _counter.SetKey("_farmCollected", $"{collected}/{total}");

    public void SetTimer(float share) => _timer.Value = share;

    private void Collect(FarmMinigamePlant plant)
    {
        _hint.Visible = false;
        Host.Audio?.PlayInstanceOnce("event:/Farm/Pick");
        // The plant lives on until it has shrunk; presses in that time are ignored by its own
        // IsCollected.
        plant.Transform.ScaleTo(0, FlySeconds).Unscaled().With(Ease.InBack).OnEnd(plant.Object.Destroy);
        // Raised at once, not after the shrinking. It stays last because the final pick ends the
        // game, which may release this canvas within the call.
        PlantCollected?.Invoke();
    }
}
