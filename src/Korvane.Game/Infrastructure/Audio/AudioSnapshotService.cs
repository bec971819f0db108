/*
 * Holds the snapshots that change the mix: the common one in _common, former common ones on their
 * way out in _fading, and parallel ones by type in _parallel. The IsParallel setting decides which
 * calls accept a type. Play lets the old common snapshot fade while the new one rises, whereas
 * PlayImmediately releases it first. Parallel ones are made on first use and kept until
 * ReleaseParallel or Dispose.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Audio;

public sealed class AudioSnapshotService(Host host, IAudioService audio, ProjectConfig<AudioSnapshotServiceConfig> config)
    : IAudioSnapshotService, IScopeStart, IDisposable
{
    private readonly HashSet<AudioSnapshot> _fading = [];
    private readonly Dictionary<ESnapshot, AudioSnapshot> _parallel = [];
    private AudioSnapshot? _common;

    public void OnScopeStart() => host.Add<IAudioSnapshotService>(this);

    public void Dispose()
    {
        ReleaseCommon();
        foreach (var snapshot in (AudioSnapshot[])[.. _fading, .. _parallel.Values])
            snapshot.Release();
        _fading.Clear();
        _parallel.Clear();
    }

    public AudioSnapshot? GetParallel(ESnapshot type) => _parallel.GetValueOrDefault(type);

    public AudioSnapshot Create(ESnapshot type)
    {
        // A type without settings throws here.
        var settings = config.Value.Settings[type];
        var snapshot = new AudioSnapshot(type, audio.CreateInstance($"{Constants.FMODSnapshot.MasterPath}{settings.PathToEffect}"), settings,
            config.Value.IntensityParameter, host.Tasks, host.Time);
        // Begins at nothing, so a ramp has the whole way to go and a start before it changes
        // nothing yet.
        snapshot.SetIntensity(0);
        return snapshot;
    }

    public AudioSnapshot? Play(ESnapshot type)
    {
        if (IsParallel(type))
            return null;

        FadeOutCommon();
        _common = Create(type);
        _common.Start();
        _common.IncreaseIntensity();
        return _common;
    }

    public AudioSnapshot? PlayImmediately(ESnapshot type)
    {
        if (IsParallel(type))
            return null;

        ReleaseCommon();
        _common = Create(type);
        _common.SetIntensity(1);
        _common.Start();
        return _common;
    }

    public void Release(AudioSnapshot? snapshot)
    {
        if (snapshot is null || IsParallel(snapshot.Type))
            return;

        snapshot.Release();
        // The snapshot may be the current one, a fading one or one straight from Create; Remove
        // does nothing if it isn't there.
        _fading.Remove(snapshot);
        if (_common == snapshot)
            _common = null;
    }

    public void Stop(bool slowly) => Stop(_common, slowly);

    public void ReleaseCommon() => Release(_common);

    public AudioSnapshot? PlayParallel(ESnapshot type)
    {
        var snapshot = TakeParallel(type);
        snapshot?.Start();
        // A kept snapshot goes on from its present strength. Car, called back at 0.5 while it
        // fades, needs 0.3 of its 0.6 seconds to be full again.
        snapshot?.IncreaseIntensity();
        return snapshot;
    }

    public AudioSnapshot? PlayParallelImmediately(ESnapshot type)
    {
        var snapshot = TakeParallel(type);
        // Ends a ramp that may still run, which would otherwise overwrite the 1 in the next frame.
        snapshot?.StopImmediately();
        snapshot?.SetIntensity(1);
        snapshot?.Start();
        return snapshot;
    }

    public void StopParallel(ESnapshot type, bool slowly) => Stop(GetParallel(type), slowly);

    public void ReleaseParallel(ESnapshot type)
    {
        if (_parallel.Remove(type, out var snapshot))
            snapshot.Release();
    }

    private static void Stop(AudioSnapshot? snapshot, bool slowly)
    {
        if (slowly)
            snapshot?.DecreaseIntensity();
        else
            snapshot?.StopImmediately();
    }

    /// <summary>
    /// A type without settings counts as common.
    /// </summary>
    private bool IsParallel(ESnapshot type) => config.Value.Settings.GetValueOrDefault(type) is { IsParallel: true };

    private AudioSnapshot? TakeParallel(ESnapshot type)
    {
        if (!IsParallel(type))
            return null;
        if (!_parallel.TryGetValue(type, out var snapshot))
            _parallel.Add(type, snapshot = Create(type));
        return snapshot;
    }

    private void FadeOutCommon()
    {
        if (_common is not { } old)
            return;

        _common = null;
        // Has to come before DecreaseIntensity, which calls back at once if the snapshot is
        // already at 0. Until the fade ends, this set is also how Dispose finds it.
        _fading.Add(old);
        old.DecreaseIntensity(() =>
        {
            // False when Release has already taken it out, so it isn't released twice.
            if (_fading.Remove(old))
                old.Release();
        });
    }
}
