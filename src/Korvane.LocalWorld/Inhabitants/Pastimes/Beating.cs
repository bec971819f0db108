using Korvane.Game.Core.Player.States;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Reels from a blow; after too many lies there for a while, gets up and has had enough.</summary>
internal sealed class Beating : Pastime
{
    private const int Toughness = 3; // blows
    private const float ReelSeconds = 0.9f, LieSeconds = 6, GetUpSeconds = 2.2f, SulkSeconds = 2.2f;

    private int _blows;
    private float _seconds;

    private bool IsDown => _blows >= Toughness;
    public override bool IsUrgent => true;

    /// <param name="isHeavy">Nobody stays on their feet.</param>
    public void Strike(bool isHeavy)
    {
        if (!IsDown)
            (_blows, _seconds) = (isHeavy ? Toughness : _blows + 1, 0);
    }

    public override bool GoOn(Pedestrian who, float delta) => GoOn(who.Body, delta, who.Street.VehicleWithin(0, who.Place));

    /// <summary>For those who aren't on the street.</summary>
    /// <param name="above">A vehicle. Until it has gone nobody gets up, or they would stand in it.</param>
    public bool GoOn(Inhabitant who, float delta, Footprint? above = null)
    {
        if (!IsDown || _seconds >= LieSeconds || above is null)
            _seconds += delta;
        var getsUp = IsDown ? LieSeconds : 0;
        var isUp = IsDown ? LieSeconds + GetUpSeconds : ReelSeconds;
        if (_seconds < getsUp)
            who.Show(EAnimationState.Ragdoll);
        else if (_seconds < isUp)
            who.Show(IsDown ? EAnimationState.StandUp : EAnimationState.Flinch);
        else
            who.ShowDoing(IsDown ? "surrender" : "scold");
        return _seconds < isUp + SulkSeconds;
    }
}
