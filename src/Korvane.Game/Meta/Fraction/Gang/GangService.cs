/*
 * Keeps the client's picture of territories and fights, and leads the panel of the player's own
 * fight. Territories and their fights are reported through the public methods, which change the
 * lists and then raise events. The player's own fight comes from the gang provider's events, whose
 * latest values are stored so that Attach can fill a panel that opens later. Fighters are passed
 * on to CaptureTeamsService, which marks them on the map.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Gang;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>Whose parts of the city are whose, which are being fought for, and the fight that the player is in.</summary>
public sealed class GangService(IViewService views, Own<INetworkGangFractionProvider> gang, CaptureTeamsService teams, GameConfig<GangsConfig> config)
    : Presenter<GangCaptureView>(views.GetViewProvider<GangCaptureViewProvider>())
{
    private readonly List<GangRegion> _regions = [];
    private readonly List<CaptureGangRegion> _captureRegions = [];
    private CaptureData _capture; // what was told last, also after the fight
    /// <summary>
    /// Stored even while no panel is open, as are the stats below.
    /// </summary>
    private (uint Attackers, uint Defenders) _kills;
    private PlayerCaptureStats _stats;

    public event Action<GangRegion>? GangRegionUpdated;

    /// <summary>By the number of the territory, like the next one.</summary>
    public event Action<uint>? CaptureRegionStarted;

    public event Action<uint>? CaptureRegionStoped;

    public IReadOnlyList<GangRegion> Regions => _regions;
    public IReadOnlyList<CaptureGangRegion> CaptureRegions => _captureRegions;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        // Both halves of a pair must name the same handler, because -= removes only what += has
        // added.
        gang.Follow(line => line.CaptureShowed += OnCaptureShowed, line => line.CaptureShowed -= OnCaptureShowed);
        gang.Follow(line => line.CaptureEnded += Screen.Hide, line => line.CaptureEnded -= Screen.Hide);
        gang.Follow(line => line.CaptureKillsChanged += OnCaptureKillsChanged, line => line.CaptureKillsChanged -= OnCaptureKillsChanged);
        gang.Follow(line => line.StatsChanged += OnStatsChanged, line => line.StatsChanged -= OnStatsChanged);
    }

    public void RequestCapture() => gang.Value?.RequestCapture();

    public Color GetRegionColor(EFraction gang) => config.Value.ColorOf(gang);

    /// <summary>Unless it is known already.</summary>
    public void AddGangRegion(GangRegion region)
    {
        // A known territory keeps its present owner, and no event is raised either way; changes go
        // through UpdateGangRegion.
        if (!_regions.Exists(other => other.Id == region.Id))
            _regions.Add(region);
    }

    /// <summary>Instead of the one with this number.</summary>
    public void UpdateGangRegion(GangRegion region)
    {
        _regions.RemoveAll(other => other.Id == region.Id);
        _regions.Add(region);
        // Raised after the list has changed, so listeners who read Regions find the new entry. It
        // now stands at the end, so the order of the list means nothing.
        GangRegionUpdated?.Invoke(region);
    }

    public void StartCapture(CaptureGangRegion region)
    {
        _captureRegions.Add(region);
        CaptureRegionStarted?.Invoke(region.Id);
    }

    public void StopCapture(CaptureGangRegion region)
    {
        // Records are compared by value, so a new CaptureGangRegion with the same Id finds the
        // stored one. One entry goes per call.
        _captureRegions.Remove(region);
        CaptureRegionStoped?.Invoke(region.Id);
    }

    /// <summary>Somebody has begun to fight for a territory.</summary>
    public void AddCapturePlayer(IPlayer player)
    {
        // For the local player the tracking starts and looks up those nearby by itself. Others
        // count only while the local player is in a fight, which AddRemotePlayer relies on.
        if (player.IsLocalPlayer)
            teams.ShowTeams();
        else if (teams.PlayerInCapture)
            teams.AddRemotePlayer(player);
    }

    public void RemoveCapturePlayer(IPlayer player)
    {
        // The end of the local player's part clears the markers of all fighters at once.
        if (player.IsLocalPlayer)
            teams.StopTrack();
        else if (teams.PlayerInCapture)
            teams.RemoveRemotePlayer(player);
    }

    protected override void Attach(GangCaptureView view)
    {
        // The view is set up with the fight first, then gets the counts and stats that came before
        // it was open.
        Show(view);
        view.ChangeCounts(_kills.Attackers, _kills.Defenders);
        view.ChangeStats(_stats.KillCount, _stats.DeathCount);
    }

    /// <summary>
    /// Attach subscribes to nothing on the view, so there is nothing to take off.
    /// </summary>
    protected override void Detach(GangCaptureView view) { }

    private void Show(GangCaptureView view) => view.Initialize(config.Value, _capture);

    private void OnCaptureShowed(CaptureData capture)
    {
        _capture = capture;
        // An open panel is set up again in place; a closed one is shown, and Attach then reads the
        // stored fight.
        if (View is { } view)
            Show(view);
        else
            Screen.Show();
    }

    private void OnCaptureKillsChanged(uint attackers, uint defenders)
    {
        _kills = (attackers, defenders);
        View?.ChangeCounts(attackers, defenders);
    }

    private void OnStatsChanged(PlayerCaptureStats stats)
    {
        _stats = stats;
        View?.ChangeStats(stats.KillCount, stats.DeathCount);
    }
}
