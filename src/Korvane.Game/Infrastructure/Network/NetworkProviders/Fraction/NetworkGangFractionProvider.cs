/*
 * Connects a player's gang activities with the server: territory fights, breaking into and
 * stealing from the garrison, and graffiti. Requests go out as commands; answers come as target
 * calls that raise events, play scripted animations or mark the map. CaptureSides is synced, and
 * GangService is told from it who is fighting: by the change hook, and by OnStartClient and
 * OnStopClient when another player's body comes or goes. The graffiti id and the stealing callback
 * are kept between a request or start and its end.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Infrastructure.RequestInject;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.UI.Map;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Gangs: their fights for the city, their drawings, and what they take from the garrison.</summary>
public interface INetworkGangFractionProvider : INetworkProvider
{
    CaptureSides CaptureSides { get; }
    bool InCapture { get; }

    event Action<CaptureData>? CaptureShowed;
    event Action? CaptureEnded;

    /// <summary>Knockouts of the attackers, then of the defenders.</summary>
    event Action<uint, uint>? CaptureKillsChanged;

    /// <summary>The player's own.</summary>
    event Action<PlayerCaptureStats>? StatsChanged;

    void RequestCapture();
    void RequestBreakArmyWall(int index);

    /// <param name="callback">Runs at success. A newer request runs the one before at once.</param>
    void RequestArmySteal(string id, Action? callback);

    /// <summary>The drawing is finished.</summary>
    void InteractGraffiti();

    void AddGraffitiActivityTarget(Vector3 position);
    void RemoveGraffitiActivityTarget();
}

/// <inheritdoc cref="INetworkGangFractionProvider"/>
public sealed partial class NetworkGangFractionProvider : NetworkComponent, INetworkGangFractionProvider
{
    /// <summary>While it runs, somebody cuts through the garrison's wall.</summary>
    public const string CuttingAnimation = "cutter";

    private MapSystem? _mapSystem; // these three are null where nobody looks on
    private GangService? _gangService;
    private ScriptedAnimationService? _scriptedAnimationService;
    private uint _lastGraffitiId; // 0 while nothing is being drawn
    /// <summary>
    /// Null while no theft is awaited.
    /// </summary>
    private Action? _stealingCallback;

    public event Action<CaptureData>? CaptureShowed;
    public event Action? CaptureEnded;
    public event Action<uint, uint>? CaptureKillsChanged;
    public event Action<PlayerCaptureStats>? StatsChanged;

    [SyncVar(nameof(OnCaptureSidesChanged))] public partial CaptureSides CaptureSides { get; private set; }

    /// <summary>
    /// Compares attacker and defender with their defaults and ignores the player's side, so a
    /// PlayerFractionId alone does not make a fight.
    /// </summary>
    public bool InCapture => CaptureSides.IsFight;

    /// <summary>
    /// Looked up at first use and then kept.
    /// </summary>
    private IPlayer Player => field ??= Object.Get<IPlayer>();

    public void Construct(MapSystem mapSystem, GangService gangService, ScriptedAnimationService scriptedAnimationService) =>
        (_mapSystem, _gangService, _scriptedAnimationService) = (mapSystem, gangService, scriptedAnimationService);

    public void RequestCapture()
    {
        if (ClientActive())
            CmdRequestCapture();
    }

    public void RequestBreakArmyWall(int index)
    {
        // Asks only if an animation could start now; without the service the test fails as well.
        // The cutting itself begins later, when TargetBreakArmyWallState says so.
        if (ClientActive() && _scriptedAnimationService?.CanPlay() == true)
            CmdRequestBreakArmyWall(index);
    }

    public void RequestArmySteal(string id, Action? callback)
    {
        if (!ClientActive())
            return;

        // Has to come before the new callback is stored. The other way round, the new one would
        // run at once and the old one would be lost.
        CompleteStealing();
        _stealingCallback = callback;
        CmdRequestArmySteal(id);
    }

    public void InteractGraffiti()
    {
        if (!ClientActive())
            return;

        // Reached from the end of the animation as well as from outside. The id is used up here:
        // after 12 has gone out, another call would send 0.
        CmdInteractGraffiti(_lastGraffitiId);
        _lastGraffitiId = 0;
    }

    [ServerOnly] public partial void AddGraffitiActivityTarget(Vector3 position);
    [ServerOnly] public partial void RemoveGraffitiActivityTarget();

    /// <summary>
    /// Serves other players' bodies only. The local player leaves at the first check and reaches
    /// GangService through the change hook.
    /// </summary>
    protected override void OnStartClient()
    {
        if (IsLocalPlayer || Object.FindChild(PlayerBody.CameraTarget) is null) // the second: nobody looks on here
            return;

        // Has to come first, because the next step uses _gangService without a null check. A fight
        // may have begun before this body appeared, and a hook that ran without the service did
        // nothing, so the player is added here.
        RequestInjectUtils.RequestInject(this);
        if (InCapture)
            _gangService!.AddCapturePlayer(Player);
    }

    protected override void OnStopClient()
    {
        // Counterpart of OnStartClient: a body that goes away in the middle of a fight gets no
        // hook call for its end, and GangService would keep the player.
        if (!IsLocalPlayer && InCapture)
            _gangService?.RemoveCapturePlayer(Player);
    }

    [Command] private partial void CmdRequestCapture();
    [Command] private partial void CmdRequestBreakArmyWall(int index);
    [Command] private partial void CmdRequestArmySteal(string id);
    [Command] private partial void CmdInteractGraffiti(uint graffitiId);

    [TargetRpc] private void TargetShowCapture(CaptureData data) => CaptureShowed?.Invoke(data);
    [TargetRpc] private void TargetHideCapture() => CaptureEnded?.Invoke();
    [TargetRpc] private void TargetChangeCaptureKills(uint attackerKills, uint defenderKills) => CaptureKillsChanged?.Invoke(attackerKills, defenderKills);
    [TargetRpc] private void TargetChangeStats(PlayerCaptureStats stats) => StatsChanged?.Invoke(stats);
    [TargetRpc] private void TargetArmyStealSuccess() => CompleteStealing();
    [TargetRpc] private void TargetAddGraffitiActivityTarget(Vector3 position) => _mapSystem?.AddNavigationMarkerPath(position);
    [TargetRpc] private void TargetRemoveGraffitiActivityTarget() => _mapSystem?.RemoveNavigationPath();

    [TargetRpc]
    private void TargetBreakArmyWallState(bool state)
    {
        // No end callback is passed, so nothing is reported to the server when the animation runs
        // out.
        if (state)
            _scriptedAnimationService?.TryPlay(CuttingAnimation, returnToMotionOnEnd: true, ended: null);
        else
            _scriptedAnimationService?.Stop();
    }

    [TargetRpc]
    private void TargetStartGraffiti(uint graffitiId)
    {
        if (_scriptedAnimationService?.CurrentAnimationId == NetworkGraffiti.DrawingAnimation)
            return; // the key was pressed twice

        // Set before TryPlay, because InteractGraffiti, which runs at the end of the animation,
        // reads it. If the animation does not start, or there is no service, the id is taken back.
        _lastGraffitiId = graffitiId;
        if (_scriptedAnimationService?.TryPlay(NetworkGraffiti.DrawingAnimation, returnToMotionOnEnd: true, InteractGraffiti) != true)
            _lastGraffitiId = 0;
    }

    private void CompleteStealing()
    {
        var callback = _stealingCallback;
        _stealingCallback = null; // first, so that it can ask again
        callback?.Invoke();
    }

    /// <summary>
    /// Runs for the local player too. A change from one fight straight to another adds the player
    /// again without a removal between, so AddCapturePlayer can get the same player twice in a row.
    /// </summary>
    private void OnCaptureSidesChanged(CaptureSides old, CaptureSides sides)
    {
        if (sides.IsFight)
            _gangService?.AddCapturePlayer(Player);
        else
            _gangService?.RemoveCapturePlayer(Player);
    }
}
