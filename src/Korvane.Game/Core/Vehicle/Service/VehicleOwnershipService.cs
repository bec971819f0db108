/*
 * Runs the window in which the player sells one owned vehicle, either to the works or to another
 * player, and hands lists of vehicles on to the factory. ShowSellView stores the vehicle and shows
 * the screen, and Attach then connects the view's buttons to the steps of the sale. Each step
 * looks the vehicle up again in the garage through TryGetPapers instead of keeping its data. A
 * request leaves only after the player confirms the slider. By then the window is closed and
 * Detach has cleared the fields, so a confirmation must carry what it needs with it.
 */
using System.Globalization;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Vehicle.Service;

public sealed record VehicleOwnershipServiceConfig
{
    public string GosSellContentTextKey { get; init; } = "_vehicleSellContent";
    /// <summary>
    /// Used by Describe for the player sale as well, so both panels show the works' price.
    /// </summary>
    public string GosSellPriceTextKey { get; init; } = "_vehicleSellGosPrice";
    public string EnterPlayerContentKey { get; init; } = "_vehicleSellEnterPlayerContent";
    public string PlayerSellContentKey { get; init; } = "_vehicleSellPlayerContent";
    public NotificationConfig FieldIsEmpty { get; init; } = NotificationConfig.Warning("_carFieldEmpty");
    public NotificationConfig NobodyThere { get; init; } = NotificationConfig.Warning("_carNoBuyer");
    public NotificationConfig BuySuccess { get; init; } = NotificationConfig.Success("_carBoughtFromPlayer");
    public NetworkPopUpConfig GosSellPopUp { get; init; } = new(new("_carSellTitle", "_carSellWorks"));
    public NetworkPopUpConfig PlayerSellPopUp { get; init; } = new(new("_carSellTitle", "_carSellPlayer"));
}

/// <summary>Sells owned vehicles, and makes lists of them.</summary>
public sealed class VehicleOwnershipService(
    PopUpService popUps, ILoaderViewService loader, INotificationService notices, GameConfig<VehicleOwnershipServiceConfig> config,
    IVehicleConfigService models, ILocalPlayerProvider players, Own<INetworkVehicleOwnershipProvider> garage, IViewService views,
    ILocalizationController texts, VehicleViewItemDataFactory factory, INicknamesService nicknames)
    : Presenter<VehicleSellView>(views.GetViewProvider<VehicleSellViewProvider>())
{
    private IVehicle? _vehicle; // null while the window is closed
    /// <summary>
    /// Written by AskPrice, read by SellToPlayer, and back to 0 when the view is detached.
    /// </summary>
    private uint _targetSellPlayerId;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        garage.Follow(line => line.BuyFromPlayerReplied += OnBought, line => line.BuyFromPlayerReplied -= OnBought);
    }

    /// <summary>Nothing while the window is open for another one.</summary>
    public void ShowSellView(IVehicle vehicle)
    {
        // Returns before the field is touched, so an open window keeps the vehicle it was opened
        // for.
        if (Screen.IsReady)
            return;

        // Must be set before the screen is shown, because Attach looks up its papers to decide
        // which choices to offer.
        _vehicle = vehicle;
        Screen.Show();
    }

    public void HideSellView()
    {
        if (Screen.IsReady)
            Screen.Hide();
    }

    /// <summary>In the order of the player's list. A newer list takes the place of this one.</summary>
    public void CreateMyVehiclesViewData(Action<VehicleViewItemData[]> callback)
    {
        // Without a garage the callback is not called at all, not even with an empty list.
        if (garage.Value is not null)
            CreateVehiclesViewData(VehicleIdData.CreateFromSyncData(garage.Value.VehiclesSyncData), callback);
    }

    /// <summary>
    /// Shares one factory with CreateMyVehiclesViewData, so a call to either replaces the list that
    /// the other asked for.
    /// </summary>
    public void CreateVehiclesViewData(VehicleIdData[] vehicles, Action<VehicleViewItemData[]> callback) =>
        factory.LoadAndCreateVehiclesViewData(vehicles, callback);

    /// <summary>
    /// Lets go of the newest list's pictures, whichever method asked for it. A list that is still
    /// loading then never reaches its callback.
    /// </summary>
    public void ReleaseViewData() => factory.StopAndRelease();

    protected override void Attach(VehicleSellView view)
    {
        view.GosSelected += ShowWorks;
        view.PlayerSelected += AskBuyer;
        view.PlayerEntered += AskPrice;
        view.GosSellClicked += SellToWorks;
        view.PlayerSellClicked += SellToPlayer;
        view.GosSellCancelClicked += HideSellView;
        // Sale to a player is offered only if the garage still knows the vehicle and its papers
        // allow it.
        view.ShowSelectView(TryGetPapers(out var papers) && papers.CanBeSoldToPlayer);
    }

    /// <summary>
    /// Takes off each handler that Attach put on, then forgets vehicle and buyer, so that the next
    /// opening starts without them.
    /// </summary>
    protected override void Detach(VehicleSellView view)
    {
        view.GosSelected -= ShowWorks;
        view.PlayerSelected -= AskBuyer;
        view.PlayerEntered -= AskPrice;
        view.GosSellClicked -= SellToWorks;
        view.PlayerSellClicked -= SellToPlayer;
        view.GosSellCancelClicked -= HideSellView;
        (_vehicle, _targetSellPlayerId) = (null, 0);
    }

    private bool TryGetPapers(out VehicleSyncData papers)
    {
        // The lookup below may not run, with no vehicle or no garage, and the out value must be
        // set even so. A missing garage makes the comparison with true come out false.
        papers = default;
        return _vehicle is not null && garage.Value?.TryGetVehicleSyncData(_vehicle.NetworkVehicle.Id, out papers) == true;
    }

    private void ShowWorks()
    {
        var (content, price) = Describe(config.Value.GosSellContentTextKey);
        View?.ShowGosSellView(content, price);
    }

    private void AskBuyer()
    {
        // Asked again here, since the papers are read anew at each step and may no longer allow
        // what Attach offered.
        if (TryGetPapers(out var papers) && papers.CanBeSoldToPlayer)
            View?.ShowEnterPlayerView(Describe(config.Value.EnterPlayerContentKey).Content);
    }

    private void AskPrice(string buyer)
    {
        // Parses straight into the field, which becomes 0 on failure. Empty text, letters, "-5"
        // and "4294967296" (one above the uint range) all fail; " 12 " gives 12.
        if (!uint.TryParse(buyer, NumberStyles.Integer, CultureInfo.InvariantCulture, out _targetSellPlayerId))
        {
            notices.AddNotification(config.Value.FieldIsEmpty);
            return;
        }

        // There is no direct question whether a player exists. A mention that comes back unchanged
        // from the replacement has no nickname, which counts as nobody there.
        var mention = NicknameUtils.ToMention(_targetSellPlayerId);
        var name = nicknames.ReplaceMentionNicknames(mention, forChat: false);
        // The player's own id gets the same notice. Without a local player the comparison with
        // null is false, and only the nickname decides.
        if (name == mention || _targetSellPlayerId == players.Player?.OrderedPlayerId)
        {
            notices.AddNotification(config.Value.NobodyThere);
            return;
        }

        // The buyer's name follows the vehicle's name as the second parameter of the text.
        var (content, price) = Describe(config.Value.PlayerSellContentKey, name);
        View?.ShowPlayerSellView(content, price);
    }

    private void SellToWorks()
    {
        // The confirmation captures the papers and not _vehicle, which is null by the time the
        // player answers.
        if (TryGetPapers(out var papers))
            popUps.ShowConfirmSlider(config.Value.GosSellPopUp.Data with { ContentParameters = [NameOf(papers), MoneyFormatter.Format(papers.GosSellPrice)] },
                isConfirmed => If(isConfirmed, () => garage.Value!.RequestSellToServer(papers.Id)));
        // Closes the window even if the papers were not found; the slider does not depend on it.
        HideSellView();
    }

    private void SellToPlayer(string typed)
    {
        // Takes plain digits without separators: "12000" passes, "12 000" does not. On failure the
        // window stays open for another try.
        if (!long.TryParse(typed, NumberStyles.Integer, CultureInfo.InvariantCulture, out var price))
        {
            notices.AddNotification(config.Value.FieldIsEmpty);
            return;
        }

        if (TryGetPapers(out var papers))
        {
            var buyer = _targetSellPlayerId; // the window closes before the answer comes
            // The slider names the buyer by id and shows the same price that the request will
            // send.
            popUps.ShowConfirmSlider(config.Value.PlayerSellPopUp.Data with
            {
                ContentParameters = [NameOf(papers), buyer.ToString(CultureInfo.InvariantCulture), MoneyFormatter.Format(price)],
            }, isConfirmed => If(isConfirmed, () => garage.Value!.RequestSellToPlayer(papers.Id, buyer, price)));
        }

        HideSellView();
    }

    /// <summary>
    /// A refusal does nothing more: no request, no notice, and the sale window is already closed.
    /// </summary>
    private static void If(bool isConfirmed, Action act)
    {
        if (isConfirmed)
            act();
    }

    /// <summary>Empty for a vehicle that isn't the player's any more.</summary>
    private (string Content, string Price) Describe(string key, params string[] more) => TryGetPapers(out var papers)
        ? (texts.GetFormattedLocalizedString(key, [NameOf(papers), .. more]),
            texts.GetFormattedLocalizedString(config.Value.GosSellPriceTextKey, MoneyFormatter.Format(papers.GosSellPrice)))
        : ("", "");

    /// <summary>
    /// A model without a config gives an empty name, so that the text around it can still be built.
    /// </summary>
    private string NameOf(VehicleSyncData papers) =>
        models.TryGetModelConfig(papers.ModelId, out var model) ? texts.GetFormattedLocalizedString(model.Name) : "";

    /// <summary>
    /// Has nothing to do with the sale window: it reports a purchase from another player. No method
    /// here shows the loader; this one only takes it away.
    /// </summary>
    private void OnBought()
    {
        loader.Hide();
        notices.AddNotification(config.Value.BuySuccess);
    }
}
