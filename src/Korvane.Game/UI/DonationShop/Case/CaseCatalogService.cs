/*
 * Keeps the list of cases and the selected one, passes openings and lot actions to the network
 * provider, and turns lots into views with names and pictures. Refresh replaces the list, and
 * CatalogChanged tells listeners to read it again. Answers to requests run through Once, where the
 * real answer and the timeout failure compete and the first one wins, updating the hard currency
 * balance on its way. The scope's start begins to follow the provider; Dispose cancels the running
 * timeouts and releases the assets taken in this service's name.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using Korvane.Game.Meta.Donation;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.UI.DonationShop.Case;

/// <summary>The cases that there are, and the way to whoever opens them. Nobody waits for ever for an answer.</summary>
public sealed class CaseCatalogService(
    Own<INetworkDonationProvider> donation, IInventoryItemsConfigService items, IVehicleConfigService vehicles, ILocalizationController texts,
    HardCurrencyService hardCurrency, AssetCacheService assets, GameConfig<CaseOpeningConfig> config, GameConfig<ClothesCategoriesUIConfig> clothes,
    FrameTasks tasks)
    : IScopeStart, IDisposable
{
    private const float ResponseTimeoutSeconds = 20, OpenTimeoutSeconds = 60;
    /// <summary>
    /// Below zero on purpose: Once stores a balance from 0 upwards, so a failure made here leaves
    /// the shown amount alone.
    /// </summary>
    private const long UnknownHardCurrency = -1;

    private readonly CancellationTokenSource _ending = new();

    public event Action? CatalogChanged;

    public IReadOnlyList<CaseData> Cases { get; private set; } = [];
    public uint SelectedCaseId { get; private set; }
    public bool IsReady { get; private set; }

    public void OnScopeStart() => donation.Follow(_ => Refresh());

    public void Dispose()
    {
        _ending.Cancel();
        assets.Release(this);
    }

    /// <summary>Openings for nothing may have come or gone elsewhere.</summary>
    public void Refresh() => donation.Value?.RequestCaseCatalog(catalog =>
    {
        (IsReady, Cases) = (catalog.IsReady, catalog.Cases ?? []);
        // The selection survives a refresh while its case is still listed with lots; otherwise the
        // first case takes over. An empty catalogue leaves the old number in place.
        if (Cases.Count > 0 && !TryGetCase(SelectedCaseId, out _))
            SelectedCaseId = Cases[0].Id;
        CatalogChanged?.Invoke();
    });

    public bool TryGetCase(uint id, out CaseData found)
    {
        // Lots doubles as the sign of success: without a match the default value has null there. A
        // case that comes without lots counts as not found.
        found = Cases.FirstOrDefault(one => one.Id == id && one.Lots is not null);
        return found.Lots is not null;
    }

    public void SelectCase(uint id)
    {
        // The number is not checked here; the next Refresh replaces one that the catalogue lacks.
        SelectedCaseId = id;
        CatalogChanged?.Invoke();
    }

    /// <summary>Heard exactly once: by the answer, or by a failure when none comes.</summary>
    /// <returns>The number that the answer carries.</returns>
    public uint RequestOpen(uint caseId, bool useStock, uint count, Action<CaseOpenResultData> callback)
    {
        var failure = new CaseOpenResultData(ECaseOpenResult.Failure, 0, caseId, UnknownHardCurrency, 0, []);
        // Without a provider the callback runs before this method returns, so the caller hears the
        // failure before it has the number 0.
        if (donation.Value is not { } provider)
        {
            callback(failure);
            return 0;
        }

        var answer = Once(callback, static result => result.HardCurrency);
        var request = provider.RequestOpenCase(caseId, useStock, count, answer);
        // An answer does not stop this wait. After 60 seconds the request is cancelled and the
        // failure offered, which Once drops if an answer has already come.
        tasks.Detach(FailLaterAsync(OpenTimeoutSeconds, () =>
        {
            provider.CancelOpenCase(request);
            answer(failure);
        }));
        return request;
    }

    /// <inheritdoc cref="RequestOpen"/>
    public void RequestLotAction(uint openingId, ELotAction action, Action<CaseLotActionResultData> callback)
    {
        var answer = Once(callback, static result => result.HardCurrency);
        // Without a provider nothing is sent, and the failure follows after the 20 seconds, not at
        // once as in RequestOpen.
        donation.Value?.RequestLotAction(openingId, action, answer);
        tasks.Detach(FailLaterAsync(ResponseTimeoutSeconds, () => answer(new(ELotActionResult.Failure, openingId, action, UnknownHardCurrency))));
    }

    /// <summary>What has been won and not been taken becomes gifts.</summary>
    public void AbandonOpenings() => donation.Value?.RequestAbandonOpenings();

    public void ApplyOpenResult(uint caseId, uint stockLeft)
    {
        if (!TryGetCase(caseId, out _))
            return;

        // Builds a new list with one changed copy, so a list that somebody read earlier keeps its
        // old stock.
        Cases = [.. Cases.Select(one => one.Id == caseId ? one with { StockCount = stockLeft } : one)];
        CatalogChanged?.Invoke();
    }

    /// <summary>
    /// The views come in the order of the lots, whichever picture loads first. Null lots give an
    /// empty array.
    /// </summary>
    public Task<CaseLotView[]> BuildLotViewsAsync(CaseData data) => Task.WhenAll((data.Lots ?? []).Select(BuildAsync));

    /// <summary>A prize that the catalogue lacks is shown as the case's first one; the server knows better what it hands over.</summary>
    public async Task<CaseLotView> BuildWinnerAsync(CaseData data, CaseLotResultData won)
    {
        // FindIndex gives -1 for an unknown lot, which Math.Max turns into 0. The case must have
        // at least one lot.
        var at = Array.FindIndex(data.Lots!, lot => lot.Id == won.LotId);
        return await BuildAsync(data.Lots![Math.Max(at, 0)]) with { OpeningId = won.OpeningId, TakeBlock = won.TakeBlock };
    }

    private async Task<CaseLotView> BuildAsync(CaseLotData lot)
    {
        // Any type not named here is looked up as an inventory item. A vehicle or item without a
        // config gets an empty name and no picture, so the reel still has an entry for it. The
        // label is a key until the return below translates it.
        var (name, label, icon) = lot.Type switch
        {
            ELotType.HardCurrency => (HardCurrencyFormatter.Format(lot.Value), "_caseLotCurrency", Icons.Get(config.Value.HardCurrencyIcon)),
            ELotType.Money => (MoneyFormatter.Format(lot.Value), "_caseLotCurrency", Icons.Get(config.Value.MoneyIcon)),
            ELotType.Vehicle => vehicles.TryGetModelConfig((uint)lot.Value, out var vehicle)
                ? (texts.GetFormattedLocalizedString(vehicle.Name), "_caseLotVehicle", await assets.FindPictureAsync(this, vehicle))
                : ("", "_caseLotVehicle", null),
            _ => items.GetInventoryItemConfig((uint)lot.Value) is { } item
                ? (NameOf(item, lot.Count), LabelOf(item), await assets.FindPictureAsync(this, item, lot.MaterialIndex))
                : ("", "", (Picture?)null),
        };
        return new(0, lot, ELotTakeBlock.None, name, label.Length > 0 ? texts.GetFormattedLocalizedString(label) : "", icon, config.Value.ReelShares[lot.Rarity]);
    }

    private string NameOf(InventoryItemConfig item, uint count)
    {
        var name = texts.GetFormattedLocalizedString(item.LocalizedKeyName);
        // A count of 3 gives the name followed by "x3"; 0 and 1 give the name alone.
        return count > 1 ? $"{name} x{count}" : name;
    }

    /// <summary>
    /// Clothes are recognised by their config type before the category is asked, and take the label
    /// of their clothes category.
    /// </summary>
    private string LabelOf(InventoryItemConfig item) => item is ClothesInventoryItemConfig worn ? clothes.Value.Categories[worn.ClothesType].Label
        : item.Category == EInventoryItemCategory.Weapon ? "_caseLotWeapon" : "_caseLotItem";

    /// <summary>
    /// Wraps a callback so that its first result gets through and later ones are ignored. Each call
    /// has its own flag, so requests do not disturb one another.
    /// </summary>
    private Action<T> Once<T>(Action<T> callback, Func<T, long> balanceOf)
    {
        var isAnswered = false;
        return result =>
        {
            if (isAnswered)
                return;

            // Set before the callback, so an answer that arrives while it runs is dropped too. The
            // balance is also stored first, so the callback already finds the new amount.
            isAnswered = true;
            if (balanceOf(result) is >= 0 and var balance)
                hardCurrency.SetAmount(balance);
            callback(result);
        };
    }

    private async Task FailLaterAsync(float seconds, Action fail)
    {
        // The token is cancelled by Dispose, so a wait does not outlive the service; fail runs
        // only if the wait reports true.
        if (await tasks.Delay(seconds, _ending.Token).Quietly())
            fail();
    }
}
