/*
 * Turns each set of vehicle papers that arrives into the passport window. Open checks the model,
 * keeps the texts in _papers and either fills the open view or asks for the screen, whose Attach
 * then fills it from the same fields. The icon loads separately and is put in when it arrives, so
 * the window never waits for it. Each load gets a new owner object, which tells it later whether
 * its papers are still the latest.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Tasks;

namespace Korvane.Game.UI.VehiclePassport;

/// <summary>Shows the papers that the server sends.</summary>
public sealed class VehiclePassportService(IViewService views, Own<INetworkVehicleInteractionProvider> vehicles, IVehicleConfigService configs,
    AssetCacheService assets, ILocalizationController texts, FrameTasks tasks)
    : Presenter<VehiclePassportView>(views.GetViewProvider<VehiclePassportViewProvider>())
{
    private VehiclePassportData _papers;
    private VehicleIconData? _icon; // null until it is painted
    private object? _iconOwner; // holds the icon that is shown

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        vehicles.Follow(line => line.PassportReceived += Open, line => line.PassportReceived -= Open);
    }

    public override void Dispose()
    {
        assets.Release(_iconOwner);
        _iconOwner = null;
        base.Dispose();
    }

    protected override void Attach(VehiclePassportView view)
    {
        view.CloseClicked += Screen.Hide;
        Fill(view);
    }

    protected override void Detach(VehiclePassportView view) => view.CloseClicked -= Screen.Hide;

    private void Open(VehiclePassportNetData data)
    {
        if (!configs.TryGetModelConfig(data.ModelId, out var model))
        {
            Log.Error($"The papers of vehicle {data.Vid} name the unknown model {data.ModelId}");
            return;
        }

        // A fraction's name is a text key and gets translated; any other name is shown as it came,
        // and null becomes empty.
        var owner = data is { OwnerIsFraction: true, OwnerName.Length: > 0 }
            ? texts.GetFormattedLocalizedString(data.OwnerName)
            : data.OwnerName ?? "";
        _papers = new(data.Vid, model.Name, owner, data.OwnerIsFraction, data.OwnersCount, data.NumberPlate ?? "", data.Color);
        _icon = null;
        if (View is { } view)
            Fill(view);
        else
            Screen.Show();
        tasks.Detach(LoadIconAsync(model));
    }

    private void Fill(VehiclePassportView view)
    {
        view.SetData(_papers);
        // Must follow SetData, which clears the icon.
        view.SetIcon(_icon);
    }

    /// <summary>The old icon is given back only when the new one is there: other screens may show it too.</summary>
    private async Task LoadIconAsync(CarConfig model)
    {
        // The tuple is read from left to right, so before gets the old owner and owner the new
        // one.
        var (before, owner) = (_iconOwner, _iconOwner = new object());
        var config = await assets.AcquireAsync<VehicleIconConfig>(owner, model.IconConfigRef);
        assets.Release(before);
        // The owners differ also after Dispose, which sets the field to null.
        if (owner != _iconOwner)
            return; // newer papers have come

        _icon = config?.IconData;
        View?.SetIcon(_icon);
    }
}
