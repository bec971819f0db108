namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>Gangs and the parts of the city that they fight for.</summary>
public abstract class GangService
{
    public abstract void RequestCapture();
}
