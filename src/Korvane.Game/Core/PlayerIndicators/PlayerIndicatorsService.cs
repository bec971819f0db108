/*
 * Feeds the HUD and the labels beside the small map with the local player's values. OnScopeStart
 * subscribes to the changes, and the spawn runs Show, which finds the clock and opens the screen.
 * Attach fills a new HUD view with the current values; after that the change handlers keep it up
 * to date. The HUD and the small map can be missing independently, so the handlers skip a view
 * that isn't there.
 */
using System.Globalization;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.TimeSynchronization;
using Korvane.Game.UI;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.PlayerIndicators;

/// <summary>Tells the HUD how the player is: health, armour, cash, and the city's time beside the small map.</summary>
public sealed class PlayerIndicatorsService(
    Own<IPlayer> own, Own<SyncDataFromServer> state, Own<INetworkHealth> health, Own<INetworkMoneyProvider> money, IViewService views,
    GameConfig<PlayerIndicatorsServiceConfig> config, SceneManager scenes)
    : Presenter<PlayerIndicatorView>(views.GetViewProvider<PlayerIndicatorsViewProvider>())
{
    /// <summary>
    /// Room for one formatted date or time; a longer result is shown as empty text.
    /// </summary>
    private const int LongestTime = 64; // letters

    private readonly MiniMapViewProvider _miniMap = views.GetViewProvider<MiniMapViewProvider>();
    private NetworkTime? _time; // null before the spawn

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        _miniMap.Ready += FillMiniMap;
        // Each pair must name the same handler, or the second half would leave the first one
        // subscribed.
        state.Follow(data => data.OrderedPlayerIdChanged += OnOrderedIdChanged, data => data.OrderedPlayerIdChanged -= OnOrderedIdChanged);
        health.Follow(part => part.HealthPercentChanged += OnHealthChanged, part => part.HealthPercentChanged -= OnHealthChanged);
        health.Follow(part => part.ArmorPercentChanged += OnArmorChanged, part => part.ArmorPercentChanged -= OnArmorChanged);
        money.Follow(line => line.MoneyChanged += OnMoneyChanged, line => line.MoneyChanged -= OnMoneyChanged);
        own.Follow(Show);
    }

    public override void Dispose()
    {
        base.Dispose();
        _miniMap.Ready -= FillMiniMap;
        _time?.TimeChanged -= OnTimeChanged;
    }

    protected override void Attach(PlayerIndicatorView view)
    {
        health.Value!.CheckArmor(); // the answer is a change
        view.SetCashPlayerBalance(money.Value!.GetMoney(EBalanceType.Cash));
        // The cast keeps the fraction: 50 of 200 gives 0.25. A maximum of 0 counts as 1, which
        // avoids dividing by zero.
        view.SetHealth((float)health.Value.CurrentHealth / Math.Max(health.Value.MaxHealth, 1));
    }

    protected override void Detach(PlayerIndicatorView view) { }

    private void Show(IPlayer player)
    {
        _time = scenes.Find<NetworkTime>();
        _time?.TimeChanged += OnTimeChanged;
        // The small map may have been ready before the spawn, when FillMiniMap had no player and
        // returned.
        FillMiniMap();
        Screen.Show();
    }

    private void FillMiniMap()
    {
        if (own.Value is not { } player)
            return;

        // Calls the change handlers by hand, since a view that has just appeared missed the
        // earlier changes.
        OnOrderedIdChanged(player.OrderedPlayerId);
        if (_time is not null)
            OnTimeChanged(_time.Time);
    }

    private void OnHealthChanged(float share) => View?.SetHealth(share);
    private void OnArmorChanged(float share) => View?.SetArmor(share);

    private void OnMoneyChanged(EBalanceType balanceType, ulong amount)
    {
        if (balanceType == EBalanceType.Cash)
            View?.SetCashPlayerBalance(amount);
    }

    /// <summary>
    /// Without a small map nothing is formatted, because the arguments aren't evaluated then.
    /// </summary>
    private void OnTimeChanged(DateTime time) => _miniMap.View?.SetDateTime(
        Write(time, config.Value.DateFormat, stackalloc char[LongestTime]), Write(time, config.Value.TimeFormat, stackalloc char[LongestTime]));

    /// <summary>
    /// Formats into the caller's stack memory, so no string is allocated; the result points into
    /// that room and must be used before the caller returns. The invariant culture keeps the text
    /// independent of the machine's language.
    /// </summary>
    private static ReadOnlySpan<char> Write(DateTime time, string format, Span<char> room) =>
        time.TryFormat(room, out var length, format, CultureInfo.InvariantCulture) ? room[..length] : "";

    private void OnOrderedIdChanged(uint id) => _miniMap.View?.SetOrderedId($"{config.Value.OrderedIdPrefix}{id}");
}
