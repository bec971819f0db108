using Korvane.Content.Audio;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Tools;
using Quillon;
using Quillon.Audio;
using Quillon.Interface;

namespace Korvane.Content.Interface.Gallery;

/// <summary>Every sound by its family. One plays at a time, and a slider moves each of its parameters.</summary>
internal sealed class SoundsScreen : Canvas
{
    private readonly Dictionary<SoundFamily, Task<SoundBank>> _banks = [];
    private readonly Column _families = new(gap: 2), _sounds = new(gap: 2), _parameters = new(gap: 10);
    private readonly Label _path = new("_gallerySoundHint", TextRole.Title) { Wraps = true };
    private readonly Label _facts = new() { Role = TextRole.Caption };
    private readonly LoadingCircle _loading = new();
    private SoundFamily? _wanted;
    private SoundInstance _playing;

    public SoundsScreen()
    {
        FreesCursor = true;
        _families.Add(SoundBank.Everything.Select(family =>
            new ChoiceButton(new Choice(family.GetType().Name, IsLiteral: true), () => ListAsync(family).Forget())));
        Add([Gallery.World(Backdrops.Harbour), Pieces.Shade(0.6f)]);
        Add(new Row(gap: 16, padding: 20, items: Align.Stretch)
        {
            new Column(gap: 12) { new Label("_gallerySounds", TextRole.Heading), _families }.Sized(210),
            new Panel { new ScrollView { _sounds }.At(Place.Fill(8)), _loading }.Painted(Surfaces.Card).Sized(320),
            new Column(gap: 10, padding: 8) { _path, _facts, _parameters, new Spacer(), new Button("_galleryStop", Stop) { Shortcut = "escape" } }.Growing(),
        }.Painted(Surfaces.Glass).Sized(940, 620).At(Place.Center()));
    }

    public bool IsLoading => _loading.Visible;

    protected override void OnStarted() => _families.OfType<ChoiceButton>().ElementAt(1).Click();

    protected override void OnDestroyed()
    {
        Stop();
        foreach (var bank in _banks.Values)
            bank.ContinueWith(static loaded => loaded.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    private async Task ListAsync(SoundFamily family)
    {
        _sounds.Object.DestroyChildren();
        (_wanted, _loading.Visible) = (family, true);
        var folder = Host.Options.CacheFolder;
        if (!_banks.TryGetValue(family, out var loading))
            _banks[family] = loading = Host.Tasks.Run(() => SoundBank.Load(folder, [family]));
        var bank = await loading;
        if (_wanted != family || IsDestroyed || _sounds.Any())
            return;

        _loading.Visible = false;
        _sounds.Add(bank.Events.Select(sound =>
            new ChoiceButton(new Choice(sound.Path[(sound.Path.IndexOf('/') + 1)..], IsLiteral: true), () => Play(sound))));
    }

    private void Play(SoundEvent sound)
    {
        Stop();
        _playing = Host.Get<AudioSystem>().Create(sound);
        _playing.SetSpace(null); // right at the ear
        _playing.Start();
        (_path.Text, _facts.Text) = (sound.Path, $"{sound.Bus} · {sound.Seconds:0.0} s");
        _parameters.Object.DestroyChildren();
        foreach (var parameter in sound.Parameters)
            _parameters.Add([Pieces.Literal(parameter.Name), SliderOf(sound, parameter)]);
    }

    /// <summary>As far as its curves reach.</summary>
    private Slider SliderOf(SoundEvent sound, SoundParameter parameter)
    {
        var ends = sound.Layers.SelectMany(layer => layer.Bends).Where(bend => bend.Parameter == parameter.Name).Select(bend => bend.Curve.Keys[^1].Time);
        return new Slider(0, ends.Append(Math.Max(parameter.Default, 1)).Max(), parameter.Default, value => _playing.SetParameter(parameter.Name, value));
    }

    private void Stop()
    {
        _playing.Stop();
        _playing.Release();
    }
}
