/*
 * Turns sound paths into instances of the audio system and loads the configured banks in the
 * background. Initialize starts the load and returns without waiting; once it is through,
 * IsBanksLoaded turns true and the waiting subscribers are called. The create and play methods all
 * end in CreateInstance, the attached ones by way of CreateAttachedInstance. Dispose cancels the
 * load and unloads the same list of banks.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Audio;
using Quillon.Physics;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Audio;

/// <summary>Keeps the banks loaded for as long as the program runs. The start doesn't wait for them.</summary>
public sealed class AudioService(
    Host host, AudioSystem audio, IAssetProvider assets, ProjectConfig<AudioConfig> config)
    : IAudioService, IScopeStart, IProjectScopeInitializable, IDisposable
{
    private readonly CancellationTokenSource _life = new();
    private readonly HashSet<string> _missing = []; // each is told once
    private Action? _banksLoaded;

    public event Action BanksLoaded
    {
        add
        {
            if (IsBanksLoaded)
                value();
            else
                _banksLoaded += value;
        }
        remove => _banksLoaded -= value;
    }

    public bool IsBanksLoaded { get; private set; }

    public void OnScopeStart() => host.Add<IAudioService>(this);

    public void Initialize() => LoadAsync(_life.Token).Forget();

    public void Dispose()
    {
        if (_life.IsCancellationRequested)
            return; // its scope and its host both end it

        // The cancelled token is also the mark by which a second Dispose returns early.
        _life.Cancel();
        (IsBanksLoaded, _banksLoaded) = (false, null);
        assets.UnloadAudioBanks(config.Value.Banks);
    }

    public SoundInstance CreateInstance(string path, params ReadOnlySpan<ParameterValue> data)
    {
        var instance = audio.Create(path);
        // The order of the tests matters: Add comes last, so a path asked for before the banks are
        // there isn't marked as told. Asked for again after the load, it warns once; from then on
        // Add returns false.
        if (!instance.IsValid && IsBanksLoaded && path.Length > 0 && _missing.Add(path))
            Log.Warning($"No bank has the sound {path}");

        foreach (var (name, value) in data)
            instance.SetParameter(name, value);
        return instance;
    }

    public SoundInstance CreateAttachedInstance(string path, Transform attachTo, Body? body, params ReadOnlySpan<ParameterValue> data)
    {
        var instance = CreateInstance(path, data);
        // Without a body there is no velocity to follow, and the sound only gets its transform.
        if (instance.IsValid)
            instance.Attach(attachTo, body is null ? null : VelocityOf(body));
        return instance;
    }

    public SoundInstance PlayInstance(string path, Vector3 position = default, params ReadOnlySpan<ParameterValue> data)
    {
        var instance = CreateInstance(path, data);
        instance.SetPose(position);
        instance.Start();
        return instance;
    }

    public SoundInstance PlayAttachedInstance(string path, Transform attachTo, Body? body, params ReadOnlySpan<ParameterValue> data)
    {
        var instance = CreateAttachedInstance(path, attachTo, body, data);
        instance.Start();
        return instance;
    }

    public void PlayInstanceOnce(string path, Vector3 position = default, params ReadOnlySpan<ParameterValue> data) =>
        PlayInstance(path, position, data).Release();

    public void PlayAttachedInstanceOnce(string path, Transform attachTo, Body? body, params ReadOnlySpan<ParameterValue> data) =>
        PlayAttachedInstance(path, attachTo, body, data).Release();

    public void StopAndRelease(SoundInstance instance, bool fade = true)
    {
        instance.Stop(fade);
        instance.Release();
    }

    /// <summary>
    /// Reads the body at each call, so the speed is the present one and not that of the moment of
    /// attaching.
    /// </summary>
    private static Func<Vector3> VelocityOf(Body body) => () => body.Velocity;

    private async Task LoadAsync(CancellationToken token)
    {
        await assets.LoadAudioBanksAsync(config.Value.Banks, token);
        // Set before the call below, so a handler that asks or subscribes anew finds the banks
        // loaded. A load that throws gets to neither.
        IsBanksLoaded = true;
        _banksLoaded?.Invoke();
    }
}
