using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Audio;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Storage;

namespace Korvane.Game.Core.Radio;

/// <summary>
/// The radio of the vehicle in which the player sits. Stations go on while nobody listens: what is on the air follows from the
/// server's clock, so whoever tunes in arrives in the middle of a song, and all hear the same one.
/// </summary>
public sealed class RadioController(GameConfig<RadioControllerConfig> config, IAudioService audio, NetworkClient client, Preferences preferences)
    : IScopeStart, IUpdate, IDisposable
{
    private const string StationKey = "CurrentStationIndex";
    private const string AudibleKey = "RadioIsMuted"; // despite its name 1 says that the radio can be heard

    private readonly List<SoundInstance> _tracks = [], _jingles = [], _noises = [];
    private SoundInstance[] _queue = []; // refers to tracks and jingles, to some of them more than once
    private double[] _lengths = [];
    private RadioStationTrackList? _list; // null while nothing is loaded
    private int? _cycle; // which round of its programme the queue was shuffled for
    private SoundInstance _current;
    private RadioCanvasController? _panel; // null before the panel opens for the first time
    private ERadioStationName _station;
    private bool _isEnabled, _isMuted;
    private int _nextNoise;

    public void OnScopeStart() => audio.BanksLoaded += OnBanksLoaded;

    /// <summary>The player has taken a seat.</summary>
    public void Enable()
    {
        (_station, _isMuted) = ((ERadioStationName)preferences.GetInt(StationKey), preferences.GetInt(AudibleKey) == 0);
        _isEnabled = true;
        ShowState();
        Load();
    }

    /// <summary>The player has left it, or the city along with it.</summary>
    public void Disable()
    {
        if (!_isEnabled)
            return;

        preferences.Set(StationKey, (int)_station);
        preferences.Set(AudibleKey, _isMuted ? 0 : 1);
        Silence();
    }

    /// <summary>The panel has opened.</summary>
    public void InitializeCanvas(RadioCanvasController panel)
    {
        Unbind();
        _panel = panel;
        ShowState();
        foreach (var button in panel.RadioButtons)
            button.OnButtonClickEvent += RadioButtonsHandler;
    }

    public void Update(float delta)
    {
        if (_isEnabled && !_isMuted && _current is { IsValid: true, State: not SoundState.Playing })
            Play();
    }

    public void Dispose()
    {
        audio.BanksLoaded -= OnBanksLoaded;
        Unbind();
        Disable();
    }

    /// <summary>Somebody was quicker in a seat than the sounds on the disk.</summary>
    private void OnBanksLoaded()
    {
        if (_isEnabled)
            Load();
    }

    private void Load()
    {
        UnloadNoises();
        foreach (var path in config.Value.RadioChangeNoises.EventPaths)
            _noises.Add(audio.CreateInstance(path));
        LoadStation();
        Play();
    }

    private void RadioButtonsHandler(EFMButtonType buttonType, ERadioStationName station)
    {
        switch (buttonType)
        {
            case EFMButtonType.None or EFMButtonType.Close:
                break;
            case EFMButtonType.Station:
                SelectStation(station);
                break;
            case EFMButtonType.Mute:
                MuteButtonHandler();
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(buttonType), buttonType, null);
        }
    }

    private void SelectStation(ERadioStationName station)
    {
        if (station == _station)
            return;

        _station = station;
        StopCurrent();
        if (!_isMuted && _noises.Count > 0)
        {
            _noises[_nextNoise].Start(); // it ends over the new station
            _nextNoise = (_nextNoise + 1) % _noises.Count;
        }

        LoadStation();
        Play();
    }

    private void MuteButtonHandler()
    {
        _isMuted = !_isMuted;
        if (_isMuted)
            StopCurrent();
        else
            Play();
    }

    private void Play()
    {
        if (_isMuted || _list is null)
            return;

        var time = client.ServerTime;
        var cycle = _list.TrackListLength > 0 ? (int)(time / _list.TrackListLength) : 0;
        if (cycle != _cycle)
            Shuffle(cycle);

        var (index, offset) = RadioProgramme.Find(_lengths, time - (double)_list.TrackListLength * cycle);
        if (index < 0)
            return;

        _current = _queue[index];
        _current.PositionMilliseconds = (int)(offset * 1000);
        _current.Start();
    }

    /// <summary>The same round has the same order, so that the song goes on for whoever gets out for a moment.</summary>
    private void Shuffle(int cycle)
    {
        _cycle = cycle;
        var random = new RandomSource(HashOf(_station, cycle));
        _queue = [.. RadioProgramme.ShuffleQueueEntries(_tracks.Count, _jingles.Count, random)
            .Select(entry => (entry.IsJingle ? _jingles : _tracks)[entry.Index])];
        _lengths = [.. _queue.Select(static clip => clip.LengthMilliseconds / 1000d)];
    }

    private static int HashOf(ERadioStationName station, int cycle) => cycle * 31 + (int)station;

    private void LoadStation()
    {
        UnloadStation();
        _list = config.Value.GetTrackListByName(_station);
        foreach (var path in _list?.TrackEventPaths ?? [])
            _tracks.Add(audio.CreateInstance(path));
        foreach (var path in _list?.JingleEventPaths ?? [])
            _jingles.Add(audio.CreateInstance(path));
    }

    private void UnloadStation()
    {
        StopCurrent();
        foreach (var clip in (SoundInstance[])[.. _tracks, .. _jingles])
            audio.StopAndRelease(clip, fade: false);
        _tracks.Clear();
        _jingles.Clear();
        (_list, _cycle, _queue, _lengths) = (null, null, [], []);
    }

    private void UnloadNoises()
    {
        foreach (var noise in _noises)
            audio.StopAndRelease(noise, fade: false);
        _noises.Clear();
        _nextNoise = 0;
    }

    private void StopCurrent()
    {
        _current.Stop(fade: false);
        _current = default;
    }

    private void Silence()
    {
        _isEnabled = false;
        UnloadStation();
        UnloadNoises();
    }

    private void Unbind()
    {
        foreach (var button in _panel?.RadioButtons ?? [])
            button.OnButtonClickEvent -= RadioButtonsHandler;
        _panel = null;
    }

    private void ShowState()
    {
        _panel?.SelectButton(EFMButtonType.Station, _station);
        _panel?.SetMute(_isMuted);
    }
}
