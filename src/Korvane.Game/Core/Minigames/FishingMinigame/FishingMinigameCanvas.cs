/*
 * Draws a FishFight and turns a held pointer into a pull. The fight counts in shares of the track,
 * and Show multiplies them by TrackLength to place hook and fish. The other way, HearPointer
 * remembers where a button is held, and PullTowardsPointer turns that place into a share and
 * compares it with the hook. Nothing of the fight is changed here; the game calls Show after each
 * step.
 */
using Korvane.Game.Core.Minigames.MinigamesService;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.Core.Minigames.FishingMinigame;

/// <summary>The track with fish and hook, and how tired the fish is.</summary>
public sealed class FishingMinigameCanvas : Canvas
{
    /// <summary>Of the fish, as a share of the track. Its picture is a little larger, which nobody will mind.</summary>
    public const float FishWidth = 27 / TrackLength;

    /// <summary>
    /// Scale between shares and layout units: the fish counts as 27 / 600 = 0.045 of the track,
    /// though it is drawn 38 wide.
    /// </summary>
    private const float TrackLength = 600, TrackHeight = 58, FishSize = 38;
    /// <summary>
    /// At this distance or more the pull is full; nearer it weakens, so the hook isn't yanked past
    /// the pointer. Hook at 0.5 and pointer at 0.52 give 0.02 / 0.05 = 0.4.
    /// </summary>
    private const float FullPull = 0.05f; // of the track between hook and pointer

    private static readonly Surface Water = new()
    {
        Fill = Fill.Vertical(Color.FromHex("2F7F93").WithAlpha(0.75f), Color.FromHex("143C52").WithAlpha(0.9f)), Corners = 16, Border = Color.White.WithAlpha(0.12f),
    };

    private static readonly Surface Loose = new() { Fill = Color.White.WithAlpha(0.16f), Corners = 13, Border = Color.White.WithAlpha(0.55f), BorderWidth = 2 };
    /// <summary>
    /// Has to stay below Loose, as static fields are set in the order of the text and this one
    /// copies its corners and border width.
    /// </summary>
    private static readonly Surface Tight = Loose with { Fill = Palette.Good.WithAlpha(0.38f), Border = Palette.Good };

    private readonly Panel _track, _hook, _fish;
    private readonly Image _picture = new(Icons.Get(MaterialIconKind.Fish), FishSize) { Place = Place.Center() };
    private readonly ProgressBar _progress = new(0, 10) { Grow = 1 };
    private readonly Label _percent = new() { Role = TextRole.Number, Width = 44, Height = 18, TextAlign = 1 };
    private Vector2? _pointer; // where a button is held
    /// <summary>
    /// Left edge of the fish at the last Show, to tell which way it swims.
    /// </summary>
    private float _lastX;

    public FishingMinigameCanvas()
    {
        (FreesCursor, Order) = (true, MinigameBase.Layer);
        _hook = new Panel().Painted(Loose).Sized(height: TrackHeight - 10);
        _fish = new Panel { _picture }.Sized(FishSize, FishSize);
        // Both hang at the left end, so that MoveTo can count from there.
        _track = new Panel { _hook.At(Place.Left()), _fish.At(Place.Left()) }.Painted(Water).Sized(TrackLength, TrackHeight);
        // Fills the canvas behind the panel, so that a press beside the track pulls too.
        var everywhere = new Panel { CatchesPointer = true, Place = Place.Fill() }.Also(HearPointer);
        Add(everywhere);
        everywhere.Add(new Column(gap: 12, padding: new Edges(24, 18, 24, 18), items: Align.Center)
        {
            new Label("_fishingKeep", TextRole.Strong) { TextAlign = 0.5f },
            _track,
            new Row(gap: 10) { Pieces.Icon(MaterialIconKind.Hook, 18, Palette.Accent), _progress, _percent }.Sized(TrackLength),
            new Row(gap: 14, justify: Justify.Center)
            {
                new KeyCap("A"), new KeyCap("D"), new DeviceHint("_fishingKeys", "UI/Navigate", "_fishingStick") { FingerKey = "_fishingFinger" },
            },
        }.Painted(Surfaces.Glass).At(Place.Bottom(56)));
    }

    public void Show(FishFight fight)
    {
        _hook.Width = fight.Hook.Width * TrackLength;
        _hook.Surface = fight.IsFishOnHook ? Tight : Loose;
        // The position is that of the middle, so half the width comes off: 0.5 with a width of 0.2
        // gives 0.4 * 600 = 240.
        MoveTo(_hook, (fight.Hook.PositionNormalized - fight.Hook.Width / 2) * TrackLength);
        var x = fight.Fish.PositionNormalized * TrackLength - FishSize / 2;
        // Smaller steps keep the old direction, or a nearly resting fish would flip to and fro.
        if (MathF.Abs(x - _lastX) > 0.3f)
            _picture.Transform.LocalScale = new(x > _lastX ? 1 : -1, 1, 1); // it looks where it swims
        // Remembers x only after the comparison above has used the old one.
        MoveTo(_fish, _lastX = x);
        _progress.Value = fight.Progress;
        _progress.Fill = fight.Progress < 0.2f ? Palette.Bad : Palette.Good;
        _percent.Text = $"{MathF.Round(fight.Progress * 100)}%";
    }

    /// <summary>-1 to 1; 0 without a pressed button.</summary>
    public float PullTowardsPointer(float hook) => _pointer is { } pointer
        ? Math.Clamp(((_track.Rect.ToLocal(pointer).X - _track.Rect.Local.Min.X) / TrackLength - hook) / FullPull, -1, 1)
        : 0;

    private static void MoveTo(Widget widget, float x) => widget.Rect.AnchoredPosition = new(x, 0);

    /// <summary>
    /// The place is kept between events, so a button held still goes on pulling while the hook
    /// moves; only letting go clears it.
    /// </summary>
    private void HearPointer(Widget everywhere)
    {
        everywhere.On(PointerKind.Down, data => _pointer = data.Position);
        everywhere.On(PointerKind.BeginDrag, data => _pointer = data.Position);
        everywhere.On(PointerKind.Drag, data => _pointer = data.Position);
        everywhere.On(PointerKind.Up, _ => _pointer = null);
    }
}
