using System.Globalization;
using System.Numerics;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Plan;

namespace Korvane.Visitors;

/// <summary>How somebody gets to where the next step of a story begins.</summary>
public abstract class Travel
{
    /// <summary>Carries every load of a shift, though one is like the other.</summary>
    public abstract bool IsThorough { get; }

    /// <summary>To somebody who can be spoken to.</summary>
    public abstract void Meet(uint person);

    /// <summary>Into a room; one leaves that of before.</summary>
    public abstract void Enter(string place);

    /// <summary>Until the counter is open.</summary>
    public abstract void OpenShop(string place);

    public abstract void GoOut();

    public abstract void GoTo(Vector3 place);

    /// <summary>At the wheel of uncle's car, up to a pump.</summary>
    public abstract void DriveTo(string station);

    /// <summary>Until it is open.</summary>
    public abstract void FindCashMachine();
}

/// <summary>The world spares one all ways.</summary>
public sealed class Shortcuts(Visitor visitor) : Travel
{
    public override bool IsThorough => false;

    /// <summary>A car or a passer-by may push the player aside before they have spoken.</summary>
    public override void Meet(uint person)
    {
        visitor.Say($"meet {person}");
        var late = visitor.Host.Time.RealTime + 20;
        visitor.RunUntil(() => MayTalk() || visitor.Host.Time.RealTime > late);
        if (!MayTalk())
            visitor.Say($"meet {person}");

        bool MayTalk() => visitor.Hands.Find("_offerTalk") is { IsInteractable: true };
    }

    public override void Enter(string place) => visitor.Say($"enter {place}");
    public override void OpenShop(string place) => visitor.Say($"shop {place}");

    public override void GoOut()
    {
    }

    public override void GoTo(Vector3 place) => Jump(new(place.X, place.Z));

    public override void DriveTo(string station)
    {
        visitor.Say("drive kettle");
        visitor.RunUntil(() => visitor.Get<IVehicleInteractionService>().InVehicle);
        visitor.Say("fuel 10");
        Jump(Places.Named(station).Position, " car");
    }

    public override void FindCashMachine() => visitor.Say("atm");

    private void Jump(Vector2 place, string how = "") => visitor.Say(string.Create(CultureInfo.InvariantCulture, $"tp {place.X} {place.Y}{how}"));
}
