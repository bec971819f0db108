/*
 * Lets the staff spawn, colour, visit and remove vehicles, and lists those that the server
 * reports. Its lists end in Render, which shows the rows and remembers their net ids. Spawn
 * compares its answer with those ids to find the new vehicle, and the buttons for the last one
 * then act on it. Attach asks for fractions and vehicles, so both are requested anew whenever the
 * panel opens.
 */
using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Vehicles that the staff make, paint and take away. The server answers each change with the list.</summary>
public sealed class AdminVehiclePresenter(IViewService views, ILocalPlayerProvider players, ILocalizationController texts, IVehicleConfigService vehicles)
    : AdminTabPresenter<AdminVehiclePageView>(views, players)
{
    private uint[] _fractionIds = [0]; // what each choice stands for
    private HashSet<uint> _knownNetIds = [];
    private uint _lastSpawnedNetId; // 0 before the first

    protected override void Attach(AdminVehiclePageView page)
    {
        page.SpawnRequested += Spawn;
        page.DespawnRequested += DespawnLast;
        page.ChangeColorRequested += PaintLast;
        page.RefreshRequested += Refresh;
        page.VehicleGotoRequested += GoTo;
        page.VehicleDeleteRequested += Despawn;
        Admin?.RequestFractions(false, ShowAvailability);
        Refresh();
    }

    protected override void Detach(AdminVehiclePageView page)
    {
        page.SpawnRequested -= Spawn;
        page.DespawnRequested -= DespawnLast;
        page.ChangeColorRequested -= PaintLast;
        page.RefreshRequested -= Refresh;
        page.VehicleGotoRequested -= GoTo;
        page.VehicleDeleteRequested -= Despawn;
    }

    private void ShowAvailability(AdminFractionInfo[] fractions)
    {
        // Has to keep the order of the options below, where the last Prepend comes first: index 0
        // is for oneself, index 1 for all, and the fractions start at index 2.
        _fractionIds = [0, NetworkAdminProvider.AllPlayersFractionId, .. fractions.Select(static fraction => fraction.Id)];
        Page?.SetAvailabilityOptions(fractions.Select(static fraction => fraction.NameKey ?? "")
            .Prepend("_adminVehicleForAll").Prepend("_adminVehicleForSelf").Select(key => texts.GetFormattedLocalizedString(key)));
    }

    /// <summary>
    /// An index outside the ids gives 0, the choice for oneself.
    /// </summary>
    private void Spawn() => Admin?.SpawnVehicle(
        Page!.ModelId, Page.PrimaryColor, _fractionIds.ElementAtOrDefault(Page.AvailabilityIndex), vehicles =>
        {
            // Has to run before Render, which makes the new id a known one. With 5 and 8 known, an
            // answer of 5, 8 and 11 gives 11. Without a new id it gives 0, and the last vehicle
            // stays what it was.
            var made = vehicles.FirstOrDefault(vehicle => !_knownNetIds.Contains(vehicle.NetId)).NetId;
            if (made != 0)
                _lastSpawnedNetId = made;
            Render(vehicles);
        });

    private void DespawnLast()
    {
        if (_lastSpawnedNetId != 0)
            Despawn(_lastSpawnedNetId);
    }

    private void PaintLast()
    {
        // The rows show no colour, so no new list is needed afterwards.
        if (_lastSpawnedNetId != 0)
            Admin?.ChangeVehicleColor(_lastSpawnedNetId, Page!.PrimaryColor);
    }

    private void Refresh() => Admin?.RequestVehicles(Render);

    private void GoTo(uint netId) => Admin?.GotoVehicle(netId);

    private void Despawn(uint netId) => Admin?.DespawnVehicle(netId, Render);

    private void Render(AdminVehicleInfo[] list)
    {
        // Replaced, not added to: an id that has left the list counts as new if it appears again.
        _knownNetIds = [.. list.Select(static vehicle => vehicle.NetId)];
        Page?.SetVehicles(Array.ConvertAll(list, vehicle => new AdminVehiclePageView.VehicleRow(
            vehicle.NetId, $"#{vehicle.NetId}", vehicle.ModelId.ToString(CultureInfo.InvariantCulture), vehicles.NameOf(vehicle.ModelId, texts),
            vehicle.CreatorName, vehicle.CreatedTime)));
    }
}

/// <summary>
/// Shared with the player tab, so that a model reads the same in both. The number serves if the
/// model has no config or its name is empty.
/// </summary>
internal static class VehicleNames
{
    /// <summary>Its number where nobody has named it.</summary>
    public static string NameOf(this IVehicleConfigService vehicles, uint modelId, ILocalizationController texts) =>
        vehicles.TryGetModelConfig(modelId, out var model) && model.Name.Length > 0 ? texts.GetFormattedLocalizedString(model.Name) : modelId.ToString(CultureInfo.InvariantCulture);
}
