/*
 * Lets one browse the game's sounds, play them and bend their parameters. Choosing a family loads
 * its bank on a worker and lists its events; choosing an event stops what plays, starts it and
 * describes it with a wave, facts and sliders. Loads may end after the choice has moved on, so the
 * code behind each await compares with _wanted or _playing before it touches anything. Banks stay
 * cached until the screen is destroyed.
 */
using System.Numerics;
using Korvane.Content.Audio;
using Korvane.Content.Audio.Effects;
using Korvane.Game.UI.Tools;
using Quillon;
using Quillon.Audio;
using Quillon.Interface;

namespace Korvane.Content.Interface.Gallery;

/// <summary>Every sound by its family. One plays at a time, and a slider moves each of its parameters. Below what only bends the mix a phone rings.</summary>
internal sealed class SoundsScreen : Canvas
{
    private const float WaveWidth = 300, WaveHeight = 110;
    private const int WaveStrokes = 100;

    /// <summary>
    /// Holds the tasks, not the banks, so a second request during loading joins the first instead
    /// of loading again.
    /// </summary>
    private readonly Dictionary<SoundFamily, Task<SoundBank>> _banks = [];
    private readonly SoundFamily _phones = new PhoneSounds();
    private readonly Column _families = new(gap: 2), _sounds = new(gap: 2), _parameters = new(gap: 10);
    private readonly Label _path = new("_gallerySoundHint", TextRole.Title) { Wraps = true };
    private readonly Label _facts = new() { Role = TextRole.Caption };
    private readonly LoadingCircle _loading = new();
    private readonly Polyline _wave = new(1.5f) { Color = Palette.Accent };
    private SoundFamily? _wanted;
    private SoundInstance _playing, _ringing;

    public SoundsScreen()
    {
        FreesCursor = true;
        _families.Add(SoundBank.Everything.Select(family =>
            new ChoiceButton(new Choice(NameOf(family), IsLiteral: true), () => ListAsync(family).Forget())));
        Add([Gallery.World(Backdrops.Harbour), Pieces.Shade(0.6f)]);
        Add(new Row(gap: 16, padding: 20, items: Align.Stretch)
        {
            new Column(gap: 12) { new Label("_gallerySounds", TextRole.Heading), _families }.Sized(210),
            new Panel { new ScrollView { _sounds }.At(Place.Fill(8)), _loading }.Painted(Surfaces.Card).Sized(320),
            new Column(gap: 10, padding: 8)
            {
                _path, _facts,
                new Panel { _wave.Sized(WaveWidth, WaveHeight).At(Place.Center()) }.Painted(Surfaces.Card).Sized(float.NaN, WaveHeight + 24),
                _parameters, new Spacer(), new Button("_galleryStop", Stop) { Shortcut = "escape" },
            }.Growing(),
        }.Painted(Surfaces.Glass).Sized(940, 620).At(Place.Center()));
    }

    public bool IsLoading => _loading.Visible;

    /// <summary>
    /// Clicks the second family, so SoundBank.Everything must have at least two.
    /// </summary>
    protected override void OnStarted() => _families.OfType<ChoiceButton>().ElementAt(1).Click();

    protected override void OnDestroyed()
    {
        Stop();
        // A bank may still be loading, so its disposal is chained to the task. Loads that failed
        // have no bank and are passed over, as reading Result would throw.
        foreach (var bank in _banks.Values)
            bank.ContinueWith(static loaded => loaded.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion).Forget();
    }

    private async Task ListAsync(SoundFamily family)
    {
        _sounds.Object.DestroyChildren();
        (_wanted, _loading.Visible) = (family, true);
        var bank = await LoadAsync(family);
        // Another family chosen meanwhile owns the list and the loading circle, so this call
        // leaves both alone. The last test is for one family clicked twice: both calls pass the
        // first test, and the later one finds the list filled.
        if (_wanted != family || IsDestroyed || _sounds.Any())
            return;

        _loading.Visible = false;
        // Drops the path up to its first slash, so "a/b/c" reads "b/c". Without a slash IndexOf
        // gives -1, and the whole path stays.
        _sounds.Add(bank.Events.Select(sound =>
            new ChoiceButton(new Choice(sound.Path[(sound.Path.IndexOf('/') + 1)..], IsLiteral: true), () => Play(sound))));
        // The first event is only described, not played; an empty bank leaves the description as
        // it was.
        if (bank.Events is [var first, ..])
            Describe(first);
    }

    private Task<SoundBank> LoadAsync(SoundFamily family) =>
        _banks.TryGetValue(family, out var loading) ? loading : _banks[family] = Host.Tasks.Run(() => SoundBank.Load([family]));

    private void Play(SoundEvent sound)
    {
        Stop();
        _playing = Start(sound);
        Describe(sound);
        // A sound with a snapshot changes the mix, which can't be heard alone, so a phone is
        // started with it.
        if (sound.Snapshot is { } snapshot)
            RingAsync(_playing, snapshot).Forget();
    }

    private SoundInstance Start(SoundEvent sound, string? bus = null)
    {
        var started = Host.Get<AudioSystem>().Create(sound);
        started.SetSpace(null); // right at the ear
        started.SetBus(bus ?? sound.Bus);
        started.Start();
        return started;
    }

    private async Task RingAsync(SoundInstance bend, MixSnapshot snapshot)
    {
        var phones = await LoadAsync(_phones);
        // The phones may arrive after another sound was started or this one stopped. Stop leaves
        // _playing as it is, so the comparison alone wouldn't tell, and IsValid is asked too. The
        // phone must loop to last, and goes to the first bus that the snapshot names instead of
        // its own.
        if (_playing == bend && bend.IsValid)
            _ringing = Start(phones.Events.First(static sound => sound.Layers.Any(static layer => layer.Loop)), snapshot.Buses.Keys.First());
    }

    private void Describe(SoundEvent sound)
    {
        // Only the first clip of the first layer is drawn; a sound without layers gets an empty
        // line.
        _wave.SetPoints(sound.Layers is [var layer, ..] ? WaveOf(layer.Clips[0]) : []);
        (_path.Text, _facts.Text) = (sound.Path, $"{sound.Bus} · {sound.Seconds:0.0} s");
        _parameters.Object.DestroyChildren();
        foreach (var parameter in sound.Parameters)
            _parameters.Add([Pieces.Literal(parameter.Name), SliderOf(sound, parameter)]);
    }

    /// <summary>Down and up for each stretch of the recording, as far as its loudest sample.</summary>
    private static Vector2[] WaveOf(AudioClip clip)
    {
        // Reads at most 2,048 frames of each hundredth. A stereo clip of 48,000 frames has
        // stretches of 480, read whole into 960 samples; at 480,000 frames only the first 2,048 of
        // each 4,800 count.
        var (peaks, samples) = (new float[WaveStrokes], new float[Math.Min(clip.Frames / WaveStrokes, 2048) * clip.Channels]);
        for (var i = 0; i < peaks.Length && clip is MemoryClip or PackedClip; i++) // long ones aren't there before they play
        {
            clip.Read(clip.Frames / WaveStrokes * i, samples);
            // A clip under 100 frames gives an empty buffer, for which DefaultIfEmpty supplies 0
            // where Max would throw.
            peaks[i] = samples.Select(MathF.Abs).DefaultIfEmpty().Max();
        }

        // Stretches the loudest peak to half the height, 55. The lower bound keeps silence from
        // dividing by zero.
        var scale = WaveHeight / 2 / Math.Max(peaks.Max(), 0.001f);
        // Points run from -148.5 to 148.5 around the middle; even ones go to the negative side and
        // odd ones to the positive, which makes the zigzag.
        return [.. peaks.Select((peak, i) => new Vector2(((i + 0.5f) / WaveStrokes - 0.5f) * WaveWidth, peak * scale * (i % 2 * 2 - 1)))];
    }

    /// <summary>"CarSounds" reads "Car sounds".</summary>
    private static string NameOf(SoundFamily family) =>
        string.Concat(family.GetType().Name.Select(static (letter, i) => i > 0 && char.IsUpper(letter) ? $" {char.ToLowerInvariant(letter)}" : $"{letter}"));

    /// <summary>As far as its curves reach.</summary>
    private Slider SliderOf(SoundEvent sound, SoundParameter parameter)
    {
        // Takes the last key of each curve bound to this parameter, so keys must be in order of
        // time and not missing.
        var ends = sound.Layers.SelectMany(layer => layer.Bends).Where(bend => bend.Parameter == parameter.Name).Select(bend => bend.Curve.Keys[^1].Time);
        // The range reaches the default and at least 1: curves ending at 0.5 and 80 give 80, no
        // curve and a default of 0 give 1. The handler reads _playing when the slider moves, so it
        // acts on the sound started last.
        return new Slider(0, ends.Append(Math.Max(parameter.Default, 1)).Max(), parameter.Default, value => _playing.SetParameter(parameter.Name, value));
    }

    private void Stop()
    {
        // The ringing phone goes with the sound it belongs to, so nothing is left over when the
        // next one starts.
        foreach (var sound in (ReadOnlySpan<SoundInstance>)[_playing, _ringing])
        {
            sound.Stop();
            sound.Release();
        }
    }
}
