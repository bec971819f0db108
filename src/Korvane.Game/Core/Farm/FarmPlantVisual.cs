/*
 * Shows one plant and lets it catch up with the state it was last told. SetState stores the goal
 * and Step takes one stage towards it; when a growth tween ends, it calls Step again until the
 * goal is reached. Remove ends this chain for good and destroys the object.
 */
using Korvane.Game.Infrastructure.GroundRaycast;
using Quillon.Tweens;

namespace Korvane.Game.Core.Farm;

/// <summary>One plant. It grows stage by stage until it has reached the one that the server tells, and never shrinks back.</summary>
public sealed class FarmPlantVisual : Component
{
    private const float PlantedScale = 0.5f, StartScale = 0.01f, PlantSeconds = 0.5f, GrowSeconds = 1, HideSeconds = 0.35f;

    private EFarmPointState _stage; // that is seen
    private EFarmPointState _state; // that is to be reached
    private bool _isMoving, _isLeaving;

    public required ECropType CropType { get; init; }

    /// <summary>All that grows.</summary>
    public required GameObject Visual { get; init; }

    /// <summary>Young, and after the harvest.</summary>
    public required GameObject PlantedVisual { get; init; }

    public required GameObject GrownVisual { get; init; }

    public void SetState(EFarmPointState state)
    {
        _state = state;
        Step();
    }

    /// <summary>It shrinks away.</summary>
    public void Remove()
    {
        _isLeaving = true;
        Host.Tweens.Kill(Visual.Transform);
        GrownVisual.Active = false;
        // Empty and not moving means nothing is seen yet, so there is nothing to shrink. During
        // the first growth the stage is still Empty, but the plant is visible and shrinks like the
        // rest.
        if (_stage == EFarmPointState.Empty && !_isMoving)
            Object.Destroy();
        else
            Visual.Transform.ScaleTo(0, HideSeconds).With(Ease.InBack).OnEnd(Object.Destroy);
    }

    protected override void OnCreated() => Show(isSeen: false, isGrown: false);

    protected override void OnDestroyed() => Host.Tweens.Kill(Visual.Transform);

    private void Step()
    {
        // A call during a tween leaves only the new goal behind, and the tween's end picks it up.
        // The comparison relies on the enum's values rising in the order of growth.
        if (_isMoving || _isLeaving || _stage >= _state)
            return;

        // Told Grown while Empty, a plant goes from scale 0.01 to 0.5 in half a second, then to 1
        // in another second.
        if (_stage == EFarmPointState.Empty)
        {
            Object.Find<GroundAligner>()?.Align();
            Show(isSeen: true, isGrown: false);
            Visual.Transform.LocalScale = new(StartScale);
            Grow(PlantedScale, PlantSeconds, Ease.OutBack, EFarmPointState.Planted);
        }
        else if (_stage == EFarmPointState.Planted)
        {
            Grow(1, GrowSeconds, Ease.OutSine, EFarmPointState.Grown);
        }
        else
        {
            // No tween here: the young look returns at once, at the full scale.
            Show(isSeen: true, isGrown: false);
            _stage = EFarmPointState.Harvested;
        }
    }

    private void Grow(float scale, float seconds, Ease ease, EFarmPointState next)
    {
        _isMoving = true;
        Visual.Transform.ScaleTo(scale, seconds).With(ease).OnEnd(() =>
        {
            (_isMoving, _stage) = (false, next);
            // The flag and stage are set before this, or Step would return at once and the growth
            // would stop here.
            Show(isSeen: true, next == EFarmPointState.Grown);
            Step();
        });
    }

    private void Show(bool isSeen, bool isGrown) =>
        (Visual.Active, PlantedVisual.Active, GrownVisual.Active) = (isSeen, isSeen && !isGrown, isSeen && isGrown);
}
