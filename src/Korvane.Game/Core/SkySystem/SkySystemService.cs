using Korvane.Game.Infrastructure.Extensions;
using Quillon.Network;
using Quillon.Rendering;
using Quillon.Scopes;

namespace Korvane.Game.Core.SkySystem;

/// <summary>
/// Keeps the sky at the time that the server tells. The server speaks up about once a second; in between the sun moves on
/// softly, so that shadows don't jump.
/// </summary>
/// <param name="world">Null where nobody looks.</param>
public sealed class SkySystemService(NetworkClient client, RenderWorld? world = null)
    : IInitializePublisher, IScopeStart, IUpdate, IDisposable
{
    private const float FollowSeconds = 1;

    /// <summary>A part of the day. The sky doesn't race through more than this.</summary>
    private const float LongestRun = 0.01f;

    /// <summary>How long a server takes, once it has heard that its clock stands, to send the last time of before.</summary>
    private const double LastWordSeconds = 0.5;

    private double? _heldFrom; // on the server's clock; null unless this machine has a time of its own

    public event Action? Initialized;

    /// <summary>With the new time, 0..1, also when the clock appears.</summary>
    public event Action<float>? TimeChanged;

    /// <summary>Null as long as the server shows no clock.</summary>
    public SkySystem? SkySystem { get; private set; }

    public bool IsInitialized => SkySystem is not null;
    public float Time => SkySystem?.Time ?? 0;
    public SkyController? TimeOfDayController => world?.Sky;

    public static float GetNormalizedTime(float time) => time - MathF.Floor(time);

    /// <summary>On this machine only, until the server tells another time. What is on its way already doesn't count.</summary>
    public void Hold(float time)
    {
        _heldFrom = client.ServerTime + client.RoundTripTime + LastWordSeconds;
        world?.Sky.Time = time;
    }

    public void ToggleLight(bool isActive) => world?.Sky.IsMainLightOn = isActive;

    public void OnScopeStart()
    {
        client.Spawned += OnSpawned;
        foreach (var known in client.Objects.Values)
            OnSpawned(known);
    }

    public void Dispose()
    {
        ToggleLight(true);
        client.Spawned -= OnSpawned;
        SkySystem?.TimeChanged -= OnTimeChanged;
    }

    public void Update(float delta)
    {
        if (world is null || SkySystem is null || _heldFrom is not null)
            return;

        var sky = world.Sky;
        var ahead = GetNormalizedTime(SkySystem.Time - sky.Time + 0.5f) - 0.5f; // the shorter way around midnight
        if (ahead != 0)
            sky.Time = MathF.Abs(ahead) > LongestRun ? SkySystem.Time : sky.Time + ahead * Math.Min(delta / FollowSeconds, 1);
    }

    private void OnSpawned(NetworkObject spawned)
    {
        if (spawned.Object.Find<SkySystem>() is not { } skySystem)
            return;

        SkySystem = skySystem;
        skySystem.TimeChanged += OnTimeChanged;
        OnTimeChanged(skySystem.Time);
        Initialized?.Invoke();
    }

    private void OnTimeChanged(float time)
    {
        if (client.Connection is not { } server || server.RemoteTime >= _heldFrom)
            _heldFrom = null;
        TimeChanged?.Invoke(GetNormalizedTime(time));
    }
}
