using System.Numerics;
using Korvane.Content.Audio.Music;
using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Audio;

namespace Korvane.Content.Interiors;

/// <summary>What plays in a room, and from where.</summary>
/// <param name="Volume">Of the songs, which are as loud as in a car.</param>
internal readonly record struct RoomMusic(string Station, Vector3 Source, float Volume);

/// <summary>Plays the songs of a station one after the other.</summary>
internal sealed class Jukebox(Station station, float volume) : Component, IUpdate
{
    private const float SecondsBetweenLooks = 0.5f;

    private static readonly SoundSpace Space = new(9, 60);

    private SoundInstance _song; // the invalid one before the first
    private int _next;

    public void Update(float delta)
    {
        Rest(SecondsBetweenLooks);
        if (_song.State == SoundState.Playing || Host.Audio is not { } audio)
            return;

        _song.Release();
        _song = audio.CreateInstance($"event:/{RadioSounds.PathOf(station, station.Songs[_next])}");
        _next = (_next + 1) % station.Songs.Length;
        _song.SetSpace(Space);
        _song.SetPose(Transform.Position);
        _song.Volume = volume;
        _song.Start();
    }

    /// <summary>Not always the same song meets whoever comes in.</summary>
    protected override void OnEnabled() => _next = (int)Host.Time.RealTime % station.Songs.Length;

    protected override void OnDisabled()
    {
        _song.Stop();
        _song.Release();
        _song = default;
    }
}
