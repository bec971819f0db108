/*
 * Hangs texts over other players and vehicles while two things hold: the switch is on and a source
 * of data has spawned. Either change goes through ShowOrHide, which alone decides about the
 * screen. Once a view is attached, it gets the objects already there and then those that spawn,
 * each with a function that builds its text from current values.
 */
using System.Globalization;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Network;

namespace Korvane.Game.Core.AdminNametags;

/// <summary>Shows staff who and what is around them. They switch it on; without the server's data there is nothing to show.</summary>
public sealed class AdminNametagsService(
    IViewService views, NetworkClient network, ILocalizationController texts, GameConfig<AdminNametagsConfig> config)
    : Presenter<AdminNametagsView>(views.GetViewProvider<AdminNametagsViewProvider>())
{
    private NetworkAdminNametags? _source; // null for everybody but staff

    public bool Enabled { get; private set; }

    public void Toggle() => SetEnabled(!Enabled);

    public void SetEnabled(bool value)
    {
        Enabled = value;
        ShowOrHide();
    }

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        network.Spawned += FindSource;
        // Objects that spawned before the subscription raise no more events, so they are searched
        // here.
        foreach (var seen in network.Objects.Values)
            FindSource(seen);
    }

    public override void Dispose()
    {
        network.Spawned -= FindSource;
        base.Dispose();
    }

    /// <summary>
    /// A later source takes the place of an earlier one.
    /// </summary>
    public void SetSource(NetworkAdminNametags source)
    {
        _source = source;
        source.Stopped += ClearSource;
        ShowOrHide();
    }

    /// <summary>Of another one nothing changes.</summary>
    public void ClearSource(NetworkAdminNametags source)
    {
        source.Stopped -= ClearSource;
        // An old source may stop after a new one has come; that must not hide the new one's data.
        if (_source != source)
            return;

        _source = null;
        ShowOrHide();
    }

    internal string BuildPlayerText(IPlayer player)
    {
        var (id, health) = (player.SyncDataFromServer.OrderedPlayerId, player.NetworkSystems.Get<INetworkHealth>()?.CurrentHealth ?? 0);
        // Without an entry the id stands in for the name, and armour is 0: id 7 with health 100
        // begins "7 (7)" in the default format.
        if (_source is null || !_source.Players.TryGetValue(player.NetworkIdentity.NetId, out var known))
            return Format(config.Value.PlayerFormat, id, id, health, 0, "");

        return Format(config.Value.PlayerFormat, known.Nick, id, health, MathF.Round(known.ArmorPercent * 100),
            known.HasFraction ? $"{texts.GetFormattedLocalizedString(known.FractionNameKey ?? "")} {known.Rank}" : "");
    }

    protected override void Attach(AdminNametagsView view)
    {
        view.Initialize(config.Value);
        network.Spawned += Add;
        // Gives the new view whatever spawned before it was attached.
        foreach (var seen in network.Objects.Values)
            Add(seen);
    }

    protected override void Detach(AdminNametagsView view)
    {
        network.Spawned -= Add;
        view.Clear();
    }

    private static string Format(string format, params object?[] values) => string.Format(CultureInfo.InvariantCulture, format, values);

    /// <summary>
    /// Metres a second become km/h: 10 gives 36. A vehicle without fuel data shows 0.
    /// </summary>
    private string BuildVehicleText(IVehicle vehicle) => Format(config.Value.VehicleFormat,
        vehicle.NetworkVehicle.Id, MathF.Round(vehicle.Rigidbody.Velocity.Length() * 3.6f), vehicle.Fuel?.LabelAmount ?? 0);

    private void FindSource(NetworkObject seen)
    {
        if (seen.Object.Find<NetworkAdminNametags>() is { } source)
            SetSource(source);
    }

    private void ShowOrHide()
    {
        if (Enabled && _source is not null)
            Screen.Show();
        else
            Screen.Hide();
    }

    private void Add(NetworkObject seen)
    {
        // The local player gets no nametag. Others have it at the transform their nickname
        // provider names, or else at their own.
        if (seen.Object.Find<IPlayer>() is { IsLocalPlayer: false } player)
            View?.AddNametag(seen.NetId, player.NetworkProviders.Get<Nickname.INetworkNicknameProvider>()?.FollowTransform ?? player.Transform, () => BuildPlayerText(player));
        else if (seen.Object.Find<IVehicle>() is { } vehicle)
            View?.AddNametag(seen.NetId, vehicle.Transform, () => BuildVehicleText(vehicle));
    }
}
