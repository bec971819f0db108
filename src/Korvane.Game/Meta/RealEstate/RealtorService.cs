/*
 * Runs the realtor's screen from the server's invitation to a route on the map. RealtorEntered
 * stores the classes and shows the screen; opening a class fetches its listings, and paying for a
 * house fetches its details. Attach and Detach wire the view's events in mirrored pairs, while
 * answers to requests may come after the screen has closed and so check View for null. The bought
 * details live in the service, not in the view, so a reopened screen gets them again without a new
 * payment.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.RealEstate;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.RealEstate;

/// <summary>What the realtor knows. Details that were paid for stay known until the player leaves the city.</summary>
public sealed class RealtorService(
    Own<INetworkRealEstateProvider> homes, ILoaderViewService loader, MapSystem map, INotificationService notices, AssetCacheService assets,
    GameConfig<RealtorServiceConfig> config, GameConfig<RealEstateServiceConfig> looks, IViewService views)
    : Presenter<RealtorView>(views.GetViewProvider<RealtorViewProvider>())
{
    private readonly List<RealtorInformation> _bought = [];
    private RealtorClassData[] _classes = [];
    /// <summary>
    /// Those of the class opened last, kept so that a purchase can redraw the list without asking
    /// the server again.
    /// </summary>
    private RealtorPartInformation[] _listings = [];

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        homes.Follow(line => line.RealtorEntered += Open, line => line.RealtorEntered -= Open);
    }

    protected override void Attach(RealtorView view)
    {
        view.CloseRequested += Screen.Hide;
        view.ClassOpenRequested += OpenClass;
        view.RealEstateOpenRequested += OpenDetails;
        view.RealEstateBuyInfoRequested += BuyDetails;
        view.PlaceMarkerRequested += ShowWay;
        view.InitializeClasses(_classes, looks.Value);
        ShowPicturesAsync(view).Forget();
    }

    protected override void Detach(RealtorView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.ClassOpenRequested -= OpenClass;
        view.RealEstateOpenRequested -= OpenDetails;
        view.RealEstateBuyInfoRequested -= BuyDetails;
        view.PlaceMarkerRequested -= ShowWay;
        assets.Release(this);
    }

    private void Open(RealtorClassData[]? classes)
    {
        _classes = classes ?? [];
        Screen.Show();
    }

    private async Task ShowPicturesAsync(RealtorView view)
    {
        // One picture after another. Comparing with the view of the start also ends a run whose
        // screen was closed and opened again with another view.
        foreach (var look in looks.Value.Classes.Values)
        {
            var picture = await assets.FindPictureAsync(this, look.RealtorBg);
            if (View != view)
                return; // closed meanwhile

            view.ShowPicture(look.Id, picture);
        }
    }

    private void OpenClass(uint id) => homes.Value?.OpenRealtorClassRequest(id, listings =>
    {
        _listings = listings ?? [];
        View?.InitializeInformation(_listings, _bought);
    });

    private void BuyDetails(uint id)
    {
        loader.Show();
        homes.Value?.BuyRealtorInformationRequest(id, details =>
        {
            loader.Hide();
            // Id 0 means that no details came: nothing is stored or shown, only the waiting ends.
            if (details.Id == 0)
                return;

            // Stored before the redraw, which hands the list to the view.
            _bought.Add(details);
            View?.InitializeInformation(_listings, _bought);
            View?.OpenInformation(details);
        });
    }

    private void OpenDetails(uint id)
    {
        // Find gives a default struct when nothing matches, so an unknown house shows up as Id 0
        // and not as null.
        if (_bought.Find(details => details.Id == id) is { Id: not 0 } details)
            View?.OpenInformation(details);
    }

    private void ShowWay(uint id)
    {
        if (_bought.Find(details => details.Id == id) is not { Id: not 0 } details)
            return;

        notices.AddNotification(config.Value.RouteSetNotification);
        map.AddChosenPath(details.Position);
    }
}
