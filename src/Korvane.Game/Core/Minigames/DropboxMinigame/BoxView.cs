/*
 * Draws one crate and moves it by a FallingBox once it is dropped. Until Drop it hangs where its
 * owner puts it and Step does nothing; after that each Step copies place and angle from the
 * physics and may raise Struck, Rested or Removed. The owner must stop listening after Rested,
 * since a crate that lies still raises it again at the next step.
 */
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.Core.Minigames.DropboxMinigame;

/// <summary>A crate that swings, falls or rests.</summary>
public sealed class BoxView : Widget
{
    public const float Side = 78;

    private static readonly Color Wood = Color.FromHex("D9A05B"), Plank = Color.FromHex("B97E3D"), Frame = Color.FromHex("8A5A2B"), Lemon = Color.FromHex("FFD84D");

    private FallingBox? _fall; // null before it is dropped
    private bool _hasMoved;
    private float _waited;

    public BoxView() => (Width, Height, BlocksPointer) = (Side, Side, false);

    public event Action<BoxView>? Rested;
    public event Action<BoxView>? Removed;

    /// <summary>A blow, 0..1.</summary>
    public event Action<float>? Struck;

    public float Angle
    {
        get;
        private set => Set(ref field, value);
    }

    public FlatBox Box => _fall?.Box ?? new(Rect.AnchoredPosition, new(Side / 2), 0);

    /// <summary>Lets it fall from where it hangs.</summary>
    public void Drop() => _fall = new(Rect.AnchoredPosition, new(Side / 2));

    /// <summary>One step of the physics, while it falls.</summary>
    public void Step(IReadOnlyList<FlatBox> resting, DropboxMinigameConfig config, float gravity, float delta)
    {
        if (_fall is not { } fall)
            return;

        fall.Step(resting, gravity, delta);
        (Rect.AnchoredPosition, Angle) = (fall.Box.Center, fall.Box.Angle);
        // Weight alone must not count as a blow: at a gravity of 4905 and steps of 0.02 s, a lying
        // crate loses about 16 in each sixth of a step, far below 150. A loss of 300 gives a
        // strength of 0.2.
        if (fall.Impact > 150)
            Struck?.Invoke(Math.Min(fall.Impact / 1500, 1));
        // Checked before rest, so a crate that settles only in the step where its time runs out is
        // lost.
        if ((_waited += delta) >= config.RestTimeout)
        {
            Remove();
            return;
        }

        var isResting = fall.Velocity.Length() <= config.RestLinearVelocity && float.RadiansToDegrees(Math.Abs(fall.Spin)) <= config.RestAngularVelocity;
        // Stillness counts only after motion, or a crate could rest in the air before it has
        // gained speed.
        if (isResting && _hasMoved)
            Rested?.Invoke(this);
        _hasMoved |= !isResting;
    }

    public void Remove()
    {
        Removed?.Invoke(this);
        Object.Destroy();
    }

    protected override void OnPaint(DrawList list)
    {
        // Turns the drawing about the middle of the crate, so everything below is measured from
        // there.
        using var turned = list.Turn(default, Angle);
        var half = new Vector2(Side / 2);
        list.Box(new Area(-half, half), Wood, 5, Frame, 5);
        for (var i = -1; i <= 1; i++)
            list.Line(new(-half.X + 6, i * 18), new(half.X - 6, i * 18), 2, Plank);
        list.Line(new(-half.X + 7, -half.Y + 7), new(half.X - 7, half.Y - 7), 7, Plank);
        list.Box(new Area(new(-13), new(13)), Lemon, Corners.Round, Frame, 2);
    }
}
