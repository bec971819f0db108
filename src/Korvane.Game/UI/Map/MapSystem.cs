using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.MapData;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Korvane.Game.UI.Map.PathService;

namespace Korvane.Game.UI.Map;

/// <summary>
/// Everything that is marked on the maps and in the phone's navigator. A kind of marker is a class of
/// <see cref="MapTargetConfig"/>; where the content has none, the answer is null and nothing is marked.
/// </summary>
public sealed class MapSystem : IUpdate, IDisposable
{
    private const string PlayerId = "player";

    private readonly ILocalizationController _texts;
    private readonly MapPathService _paths;
    private readonly GameConfig<MapSystemConfig> _config;
    private readonly GameObject _positionMarker = new("Position Marker"); // holds what marks a mere place
    private readonly List<IMapTarget> _targets = [];
    private readonly List<MarkerTarget> _all = []; // those that are not listed too
    private readonly ILocalPlayerProvider _players;
    private NavigationPath? _lead; // the newest one from here; it may be over
    private Vector3? _before; // where the player was led when they chose a place in between

    public MapSystem(
        GameConfig<MapSystemConfig> config, MapPathService paths, ILocalPlayerProvider players, ILocalizationController texts, SceneManager scenes)
    {
        (_texts, _paths, _config, _players) = (texts, paths, config, players);
        scenes.Active.Add(_positionMarker);
        texts.LanguageSwitched += OnLanguageSwitched;
        players.GetPlayerOnSpawned(OnPlayerSpawned);
    }

    public event Action<IMapTarget>? AddingPlayer;
    public event Action<IMapTarget>? AddingMarker;
    public event Action<IMapTarget>? DisplayingMarker;
    public event Action<IMapTarget>? RemovingMarker;

    /// <summary>A point of the map's plane that the player has chosen on the big map.</summary>
    public event Action<Vector2>? NavigationMarkerSet;

    /// <summary>Marker and state, by their ids.</summary>
    public event Action<string, string>? ChangeMarkerState;

    public event Action<bool>? SafeZoneChanged;

    public MapSystemConfig Config => _config.Value;

    /// <summary>Where a task leads the player, also while another way is shown; null for nowhere.</summary>
    public Vector3? TaskGoal { get; private set; }

    /// <summary>In the order in which they came. The local player isn't among them.</summary>
    public IReadOnlyList<IMapTarget> Targets => _targets;

    /// <summary>Marks a thing that somebody else owns; <see cref="RemoveMarker"/> leaves it standing.</summary>
    public IMapTarget? AddMarker<T>(GameObject marked, string id = "") where T : MapTargetConfig => List(CreateTarget<T>(marked, id));

    /// <summary>Marks a place, until <see cref="RemoveTarget"/>.</summary>
    public IMapTarget? AddMarker<T>(Vector3 position, string id = "") where T : MapTargetConfig =>
        Config.GetConfig<T>() is { } kind ? List(Create(AddPlace("", position), kind, id)) : null;

    public IMapTarget? AddMarker(MapPoint point)
    {
        if (Config.GetConfig(point.MarkerTypeId) is not { } kind)
            return null;

        var target = Create(AddPlace("", point.Position), kind, point.Id ?? "");
        if (kind.GetStateIcon(point.MarkerState) is { } icon)
            target.SetStateSprite(icon);
        return List(target);
    }

    /// <summary>Marks a place and leads there.</summary>
    public IMapTarget? AddNavigationMarker<T>(Vector3 position) where T : MapTargetConfig
    {
        AddNavigationMarkerPath(position);
        return AddMarker<T>(position);
    }

    /// <summary>For one map only: not listed, and nobody is told.</summary>
    public IMapTarget? CreateTarget<T>(GameObject marked, string id = "") where T : MapTargetConfig =>
        Config.GetConfig<T>() is { } kind ? Create(marked, kind, id) : null;

    /// <inheritdoc cref="CreateTarget{T}(GameObject, string)"/>
    public IMapTarget? CreateTarget<T>(Vector3 position, string id = "") where T : MapTargetConfig =>
        Config.GetConfig<T>() is { } kind ? Create(AddPlace(kind.ID, position), kind, id) : null;

    /// <summary>Of any kind.</summary>
    public bool TryGetMarkerTarget(GameObject marked, out IMapTarget? target) => (target = marked.Find<MarkerTarget>()) is not null;

    /// <summary>Shows the way there instead of the one before. Who is there already needs none.</summary>
    public void AddNavigationMarkerPath(Vector3 position) => Lead(position, isTask: false);

    /// <summary>The player has chosen a place in between, such as a pump in the middle of a ride. Afterwards it goes on to where it led before.</summary>
    public void AddChosenPath(Vector3 position)
    {
        var before = _before ?? (_paths.GetPath<NavigationPath>() is { IsChosen: false } path && path == _lead ? path.TargetPosition : null);
        Lead(position, isTask: false);
        _before = before;
        _paths.GetPath<NavigationPath>()?.IsChosen = true;
    }

    public void RemoveNavigationPath()
    {
        _before = null;
        _paths.RemovePath<NavigationPath>();
    }

    /// <summary>
    /// Leads there, again after each errand that comes between, and again when the player has walked off. A goal that only moves, such as
    /// the nearest cash machine, waits until they have got to where they have chosen to go.
    /// </summary>
    public void AddTaskPath(Vector3 position)
    {
        var hasMoved = TaskGoal is { } last && last != position;
        TaskGoal = position;
        if (hasMoved && _paths.GetPath<NavigationPath>() is { IsChosen: true })
            _before = position;
        else
            Lead(position, isTask: true);
    }

    public void RemoveTaskPath()
    {
        TaskGoal = null;
        RemoveNavigationPath();
    }

    /// <summary>The one that the player has set on the big map.</summary>
    public void RemoveAutoPath() => _paths.RemovePath<AutoPath>();

    /// <summary>Those that the player has set, wherever.</summary>
    public void RemoveChosenPaths()
    {
        RemoveAutoPath();
        if (_paths.GetPath<NavigationPath>() is { IsChosen: true } path)
            _paths.RemovePath(path);
    }

    public void DisplayMarker(IMapTarget target, bool isDisplayed)
    {
        target.SaveDisplayState(isDisplayed);
        DisplayingMarker?.Invoke(target);
    }

    /// <summary>A state that the marker's kind doesn't have changes nothing.</summary>
    public void SetMarkerState(string markerId, string stateId)
    {
        if (_targets.Find(target => target.Id == markerId) is { } marked && Config.GetConfig(marked.GroupId)?.GetStateIcon(stateId) is { } icon)
            marked.SetStateSprite(icon);
        ChangeMarkerState?.Invoke(markerId, stateId);
    }

    /// <summary>The marked thing stays.</summary>
    public void RemoveMarker(IMapTarget target)
    {
        Unlist(target);
        ((Component)target).Destroy();
    }

    /// <summary>With the whole object that carries it.</summary>
    public void RemoveTarget(IMapTarget target)
    {
        Unlist(target);
        target.Destroy();
    }

    public void SendNavigationMarkerSet(Vector2 point) => NavigationMarkerSet?.Invoke(point);

    /// <summary>Where no other way is shown, it leads to where it did before, or to the task, but not between two stops of a job.</summary>
    public void Update(float delta)
    {
        if (_before is { } passed && passed != TaskGoal && _paths.IsAt(passed))
            _before = null; // the player has been there, such as at a car that they drive now
        if (_paths.GetPath<NavigationPath>() is not null)
            return;

        if (_before is { } before)
            Lead(before, isTask: before == TaskGoal);
        else if (TaskGoal is { } place && _paths.IsFarFrom(place)
            && _players.Player?.NetworkSystems.Get<INetworkJobsSystem>() is { CurrentJobType: EJobType.None })
            Lead(place, isTask: true);
    }

    public void Dispose()
    {
        _texts.LanguageSwitched -= OnLanguageSwitched;
        _positionMarker.Destroy();
    }

    private void Lead(Vector3 position, bool isTask)
    {
        RemoveNavigationPath();
        _paths.CreatePath<NavigationPath>(position, isTask);
        _lead = _paths.GetPath<NavigationPath>();
    }

    private void OnPlayerSpawned(IPlayer player)
    {
        if (!TryGetMarkerTarget(player.Transform.Object, out var target))
            target = CreateTarget<PlayerMapConfig>(player.Transform.Object, PlayerId);
        player.NetworkSystems.Get<INetworkHitter>()!.SafeZoneChanged += isSafe => SafeZoneChanged?.Invoke(isSafe);
        if (target is not null)
            AddingPlayer?.Invoke(target);
    }

    private GameObject AddPlace(string name, Vector3 position)
    {
        var place = new GameObject(name);
        place.Transform.Position = position;
        _positionMarker.Add(place);
        return place;
    }

    private MarkerTarget Create(GameObject marked, MapTargetConfig kind, string id)
    {
        var target = marked.Add<MarkerTarget>();
        target.Initialize(id, kind, Translate(kind.LocalizationDescriptionKey));
        target.Destroyed += OnTargetDestroyed;
        _all.Add(target);
        return target;
    }

    private string Translate(string key) => _texts.GetLocalizedString(key, (string[]?)null);

    private void OnLanguageSwitched()
    {
        foreach (var target in _all)
            target.Description = Translate(target.DescriptionKey);
    }

    private IMapTarget? List(IMapTarget? target)
    {
        if (target is null)
            return null;

        _targets.Add(target);
        AddingMarker?.Invoke(target);
        return target;
    }

    private void Unlist(IMapTarget target)
    {
        _targets.Remove(target);
        RemovingMarker?.Invoke(target);
    }

    private void OnTargetDestroyed(IMapTarget target)
    {
        target.Destroyed -= OnTargetDestroyed;
        _all.Remove((MarkerTarget)target);
        if (_targets.Remove(target))
            RemovingMarker?.Invoke(target);
    }
}
