/*
 * Builds the plate's mesh in a background task, then swaps it in on the plate's renderer.
 */
using Korvane.Game.Core.Vehicle.Parts;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>Presses new letters into a plate, beside the game.</summary>
internal sealed class PlateText : Component, INumberPlate
{
    public required bool IsSquare { get; init; }

    public void Show(string text) => Host.Tasks.Detach(PressAsync(text));

    private async Task PressAsync(string text)
    {
        var plate = await Host.Tasks.Run(() => NumberPlate.Build(text, IsSquare));
        // The plate may have been destroyed while its mesh was being built.
        if (!Object.IsDestroyed)
            Object.Get<MeshRenderer>().Mesh = plate;
    }
}
