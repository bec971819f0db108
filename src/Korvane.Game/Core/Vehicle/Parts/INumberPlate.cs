namespace Korvane.Game.Core.Vehicle.Parts;

/// <summary>On a vehicle's model, at the front or at the back.</summary>
public interface INumberPlate
{
    void Show(string text);
}
