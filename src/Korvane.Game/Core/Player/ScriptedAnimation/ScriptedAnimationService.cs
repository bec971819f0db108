using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Assets;
using ScriptedAction = Korvane.Game.Core.Player.Actions.ScriptedAnimationState;

namespace Korvane.Game.Core.Player.ScriptedAnimation;

/// <summary>
/// Lets the local player do something by its name: with the whole body, which then does nothing else, or with the upper
/// body while the player walks on.
/// </summary>
public sealed class ScriptedAnimationService : IDisposable
{
    private readonly AssetCacheService _assets;
    private readonly GameConfig<ScriptedAnimationServiceConfig> _config;
    private readonly SharedName _wholeBody, _upperBody;
    private IPlayer? _player; // null until the spawn
    private ScriptedAnimationInfo? _current;

    public ScriptedAnimationService(ILocalPlayerProvider players, GameConfig<ScriptedAnimationServiceConfig> config, AssetCacheService assets)
    {
        (_assets, _config) = (assets, config);
        _wholeBody = new SharedName(id => _player!.SyncClientData.ScriptedAnimationId = id);
        _upperBody = new SharedName(id => _player!.SyncClientData.AdditiveAnimationId = id);
        players.GetPlayerOnSpawned(player =>
        {
            _player = player;
            player.ActionStateMachine!.Changed += OnActionStateChanged;
            player.SyncDataFromServer.ConvoyStateChanged += OnConvoyChanged;
            player.Animation.GetState<States.ScriptedAnimationState>().AdditiveEnded += OnAdditiveEnded;
        });
    }

    /// <summary>Something else has ended the animation. <see cref="Stop"/> says so for the whole body only.</summary>
    public event Action? Stopped;

    /// <summary>The upper body is about to begin; whoever needs the hands lets go.</summary>
    public event Action? AdditiveStarting;

    public event Action? AdditiveStarted;

    public bool IsPlaying => _current is not null;
    public string? CurrentAnimationId => _current?.Id;

    public bool CanPlay(EPossibility? possibility = null) => HasPossibility(possibility) && _player!.ActionStateMachine!.CanEnter<ScriptedAction>();

    /// <summary>False when the player can't do it now, or nobody knows how.</summary>
    /// <param name="returnToMotionOnEnd">Otherwise the whole body keeps its last pose.</param>
    /// <param name="ended">Called at the end of a clip of the whole body that doesn't repeat.</param>
    public bool TryPlay(string id, bool returnToMotionOnEnd, Action? ended, EPossibility? possibility = null) =>
        _config.Value.ScriptedAnimationConfig.Find(id) is { } animation
        && (animation.FullBody ? TryPlayFullBody(animation, returnToMotionOnEnd, ended, possibility) : TryPlayAdditive(animation, possibility));

    public void Stop()
    {
        StopAdditive();
        if (IsPlaying && _player!.ActionStateMachine!.CurrentStateIs(typeof(ScriptedAction)))
            _player.ActionStateMachine.TryEnterMotionStates();
    }

    /// <summary>Seconds; 0 for what nobody knows.</summary>
    public float GetClipLength(string id) => _player?.Animation.GetState<ScriptedAnimationState>().Motions(id)?.Clips[0].Length ?? 0;

    /// <summary>Loads the things and effects of some animations in advance, until the same owner releases them.</summary>
    public Task WarmPropsAsync(object owner, params ReadOnlySpan<string> ids)
    {
        var config = _config.Value.ScriptedAnimationConfig;
        var references = new List<AssetReference>();
        foreach (var id in ids)
        {
            references.AddRange(config.PropBindings.Where(binding => binding.AnimationId == id).Select(static binding => binding.Prop));
            references.AddRange(config.VfxBindings.Where(binding => binding.AnimationId == id).Select(static binding => binding.Vfx));
        }

        return _assets.WarmAsync<Template>(owner, references);
    }

    public void ReleaseProps(object owner) => _assets.Release(owner);

    public void Dispose()
    {
        _player?.ActionStateMachine?.Changed -= OnActionStateChanged;
        _player?.SyncDataFromServer.ConvoyStateChanged -= OnConvoyChanged;
    }

    private bool HasPossibility(EPossibility? possibility) =>
        _player is not null && (possibility is not { } needed || _player.Possibility.HasPossibility(needed));

    private bool TryPlayFullBody(ScriptedAnimationInfo animation, bool returnToMotionOnEnd, Action? ended, EPossibility? possibility)
    {
        if (!CanPlay(possibility))
            return false;

        StopAdditive();
        if (_current is not null)
            Stopped?.Invoke(); // or whoever danced into bed would still be told how to stop
        _wholeBody.Begin(animation.Id);
        _current = animation; // first: whoever hears of the change asks what it is
        _player!.ActionStateMachine!.Enter<ScriptedAction, Actions.ScriptedAnimationData>(new(animation.Id, ended, returnToMotionOnEnd));
        return true;
    }

    private bool TryPlayAdditive(ScriptedAnimationInfo animation, EPossibility? possibility)
    {
        if (!HasPossibility(possibility))
            return false;

        AdditiveStarting?.Invoke();
        if (_player!.ActionStateMachine!.CurrentStateIs(typeof(ScriptedAction)))
            _player.ActionStateMachine.TryEnterMotionStates();
        _upperBody.Begin(animation.Id);
        _player.Animation.PlayAdditiveAnimation(animation.Id);
        _current = animation;
        AdditiveStarted?.Invoke();
        return true;
    }

    private void OnAdditiveEnded(string id)
    {
        if (_current is not { FullBody: false } || _current.Id != id)
            return;

        StopAdditive();
        Stopped?.Invoke();
    }

    private void StopAdditive()
    {
        if (_current is not { FullBody: false })
            return;

        _current = null;
        _upperBody.End();
        _player!.Animation.StopAdditiveAnimation();
    }

    /// <summary>Nobody dances on in handcuffs.</summary>
    private void OnConvoyChanged(ConvoyData convoy)
    {
        if (_current is not { } animation || !_player!.SyncDataFromServer.IsHandcuffed)
            return;

        OnAdditiveEnded(animation.Id);
        Stop();
    }

    private void OnActionStateChanged(Type state)
    {
        if (_current is not { } animation || (animation.FullBody ? state == typeof(ScriptedAction) : IsCompatible()))
            return;

        StopAdditive();
        if (animation.FullBody)
            _wholeBody.End();
        _current = null;
        Stopped?.Invoke();
    }

    /// <summary>The legs do something that leaves the upper body free.</summary>
    private bool IsCompatible() => _config.Value.AdditiveCompatibleStates is not { Count: > 0 } states
        || states.Contains(_player!.SyncClientData.AnimationState);
}
