using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Notification;
using static Korvane.Game.Constants.AnimationPlaying;

namespace Korvane.Game.Core.AnimationPlaying;

/// <summary>
/// The catalogue of gestures as the local player may use it, with those done last and those liked best. Ask only once the
/// player has spawned.
/// </summary>
public sealed class AnimationPlayingService : IGameScopeInitializable, IDisposable
{
    private readonly ILocalizationController _localization;
    private readonly ScriptedAnimationService _scriptedAnimations;
    private readonly INotificationService _notices;
    private readonly List<AnimationInfo> _history = []; // the last one first
    private readonly List<AnimationInfo> _shownFavorites = [];
    private readonly FavoriteAnimations _favorites;
    private readonly GameConfig<AnimationPlayingConfig> _config;
    private List<AnimationInfo> _animations = null!;
    private IPlayer? _player; // null until the spawn, like the provider
    private INetworkAnimationPlayingProvider? _provider;

    public AnimationPlayingService(GameConfig<AnimationPlayingConfig> config, ILocalPlayerProvider players, ILocalizationController localization,
        ScriptedAnimationService scriptedAnimations, INotificationService notices)
    {
        (_localization, _scriptedAnimations, _notices, _config) = (localization, scriptedAnimations, notices, config);
        _favorites = new FavoriteAnimations(IsAvailable);
        players.GetPlayerOnSpawned(player =>
            (_player, _provider) = (player, player.NetworkProviders.Get<INetworkAnimationPlayingProvider>()));
    }

    public event Action? AnimationStarted;
    public event Action? AnimationStopped;
    public event Action? ViewOpenRequested;

    /// <summary>Also after the last frame, until the player does something else.</summary>
    public bool IsPlaying { get; private set; }

    public void Initialize() => _animations = _config.Value.GetAllAnimations();

    public void Dispose() => _scriptedAnimations.Stopped -= OnAnimationStopped;

    public void OpenAnimationWindow()
    {
        if (PlayerHasPermission(_config.Value.PermissionToPlayAnimation))
            ViewOpenRequested?.Invoke();
    }

    /// <summary>Those that the player may do now. The next call fills the same list again.</summary>
    public IReadOnlyList<AnimationInfo> GetFavorites()
    {
        _shownFavorites.Clear();
        _shownFavorites.AddRange(_favorites.All.Where(IsAvailable));
        return _shownFavorites;
    }

    /// <summary>Those with something for this player.</summary>
    public IReadOnlyList<CategoryInfo> GetAllCategories() =>
        [.. _config.Value.Animations.Where(category => category.Animations.Any(IsAvailable)).Select(static category => category.Info)];

    public void PlayAnimation(string clipId)
    {
        StopAnimation();
        if (!TryGetAnimationInfo(clipId, out var animation) || !IsAvailable(animation) || !PlayerHasPermission(_config.Value.PermissionToPlayAnimation))
            return;

        if (!_scriptedAnimations.TryPlay(clipId, returnToMotionOnEnd: true, null))
        {
            _notices.AddNotification(new NotificationData(ENotificationType.Log, "_emoteNoGround", isLocalized: true));
            return;
        }

        IsPlaying = true;
        _scriptedAnimations.Stopped += OnAnimationStopped;
        _history.Remove(animation);
        _history.Insert(0, animation);
        AnimationStarted?.Invoke();
        _provider!.ReportAnimation(clipId);
    }

    public void StopAnimation()
    {
        if (!IsPlaying)
            return;

        _scriptedAnimations.Stop();
        OnAnimationStopped(); // a gesture of the upper body doesn't report its end
    }

    /// <summary>By a part of the name that the player reads, in any case. Nothing finds all.</summary>
    public IReadOnlyList<AnimationInfo> FindAnimations(string clipName) => [.. _animations.Where(animation =>
        IsAvailable(animation) && LocalizeString(animation.LocalizeKey).Contains(clipName, StringComparison.OrdinalIgnoreCase))];

    /// <summary>Also the history and the favourites, by their own ids.</summary>
    public bool TryGetCategory(string id, [NotNullWhen(true)] out AnimationCategory? category)
    {
        category = id switch
        {
            HistoryCategoryId => new AnimationCategory(default, _history),
            FavoritesCategoryId => new AnimationCategory(default, _favorites.All),
            _ => _config.Value.Animations.FirstOrDefault(category => category.Info.CategoryId == id),
        };
        category = category is null ? null : category with { Animations = [.. category.Animations.Where(IsAvailable)] };
        return category is not null;
    }

    public bool TryGetAnimationInfo(string id, [NotNullWhen(true)] out AnimationInfo? animation) =>
        (animation = _animations.Find(known => known.Id == id)) is not null;

    /// <summary>As the server has kept them.</summary>
    public void SetFavorites(string[] favorites) => _favorites.Set(
        favorites.Select(id => TryGetAnimationInfo(id, out var animation) ? animation : null).OfType<AnimationInfo>());

    public bool IsFavorite(string animationId) => _favorites.Contains(animationId);

    public void AddToFavorites(string animationId)
    {
        if (TryGetAnimationInfo(animationId, out var animation))
            Change(() => _favorites.Add(animation));
    }

    public void DeleteFromFavorites(string animationId)
    {
        if (TryGetAnimationInfo(animationId, out var animation))
            Change(() => _favorites.Remove(animation));
    }

    public void FavoriteMoveUp(string animationId) => Change(() => _favorites.Move(animationId, -1));
    public void FavoriteMoveDown(string animationId) => Change(() => _favorites.Move(animationId, 1));

    /// <param name="index">In the list that <see cref="GetFavorites"/> gave last.</param>
    public void PlayFavoriteAnimation(int index)
    {
        if (index >= 0 && index < _shownFavorites.Count && PlayerHasPermission(_config.Value.PermissionToPlayAnimation))
            PlayAnimation(_shownFavorites[index].Id);
    }

    public string LocalizeString(string localizeKey, params object[] arguments) =>
        _localization.GetFormattedLocalizedString(localizeKey, arguments);

    public bool PlayerHasPermission(EPossibility permission) => _player is not null && _player.Possibility.HasPossibility(permission);

    /// <summary>The server hears of it at once: whoever closes the game over the list would come too late with it.</summary>
    private void Change(Action change)
    {
        change();
        _provider?.SaveFavorites([.. _favorites.All.Select(static animation => animation.Id)], [.. _favorites.Removed]);
    }

    private bool IsAvailable(AnimationInfo animation) =>
        animation.Condition is not { } condition || (_player is not null && condition.GetCondition().IsAvailable(_player));

    private void OnAnimationStopped()
    {
        if (!IsPlaying)
            return;

        _scriptedAnimations.Stopped -= OnAnimationStopped;
        IsPlaying = false;
        AnimationStopped?.Invoke();
    }
}
