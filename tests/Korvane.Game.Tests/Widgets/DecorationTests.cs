/*
 * Checks the decorative widgets by letting simulated time pass on a test host and then looking at
 * what they would draw: the picture on show, the mask of a gradient, the opacity of a fade and the
 * number of damage marks. The constructor puts an empty canvas into the scene, to which each test
 * adds its widget before running the clock.
 */
using System.Numerics;
using System.Reflection;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Effects;
using Korvane.Game.UI.Tools;
using Quillon;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Widgets;

public sealed class DecorationTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly Canvas _screen = [];

    public DecorationTests()
    {
        _ = new TestPlayer(_test.Host);
        _test.Scene.Add(_screen);
    }

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData(1, "0 0 0 0")]
    [InlineData(2, "0 1 0 1")]
    [InlineData(3, "0 1 2 0")]
    public void Pictures_take_turns(int count, string expected)
    {
        List<Picture> pictures = [.. Enumerable.Range(0, count).Select(_ => new IconPicture(""))];
        var show = new SmoothSwitchImages(pictures);
        _screen.Add(show);

        // Lazy on purpose of the clock: each look runs the host first, and string.Join draws the
        // looks one by one, at 2, 6, 10 and 14 seconds. Enumerating this a second time would let
        // more time pass.
        var seen = Enumerable.Range(0, 4).Select(i =>
        {
            _test.Run(i == 0 ? 2 : 4);
            // Several images may be partly visible during a change, so the last visible one
            // counts.
            return pictures.IndexOf(show.OfType<Image>().Last(image => image.Alpha > 0).Picture!);
        });

        Assert.Equal(expected, string.Join(' ', seen));
    }

    /// <summary>
    /// Start and end are shares of the height of 100. From 1 down to 0.25 the mask is cut at 25 and
    /// fades over the 75 above it; from 0.5 up to 1 it keeps the full height and fades over the
    /// upper 50.
    /// </summary>
    [Theory]
    [InlineData(1, 0.25f, 25, 100, 75, 0)]
    [InlineData(0.5f, 1, 0, 100, 0, 50, Label = "the other way round")]
    public void A_vertical_fade_cuts_at_its_end(float start, float end, float bottom, float top, float fadeBottom, float fadeTop)
    {
        _screen.Add(new UIVerticalGradient { GradientStart = start, GradientEnd = end, Place = Place.BottomLeft(), Width = 50, Height = 100 }
            .Also(fade => fade.Add(new Panel())));
        _test.Run(0.1);

        var mask = _screen.DrawList.Masks[1];
        Assert.Equal((bottom, top, fadeBottom, fadeTop), (mask.Outer.Min.Y, mask.Outer.Max.Y, mask.FadeBottom, mask.FadeTop));
    }

    [Fact]
    public void A_blink_rises_to_the_opacity_of_its_colour_and_ends_unseen()
    {
        var fade = new ScreenFadeEffect();
        _screen.Add(fade);
        fade.FadeIn(5); // which the blink ends
        fade.SetColor(Color.White.WithAlpha(0.6f));

        fade.Blink(1);

        // The blink starts from nothing at once, whatever the fade before it had reached. Its peak
        // lies at half its time, and after 1.5 seconds in all it has to be gone.
        Assert.Equal(0, fade.Alpha);
        _test.Run(0.5);
        Assert.Equal(0.6f, fade.Alpha, 0.05f);
        _test.Run(1);
        Assert.Equal(0, fade.Alpha);
    }

    [Fact]
    public void Marks_of_a_hail_of_blows_do_not_pile_up()
    {
        var effect = new DamageIndicatorEffect { Config = new() { MaxSize = 3 } };
        _screen.Add(effect);
        effect.Construct(DispatchProxy.Create<ICameraService, NoCamera>());
        effect.Initialize();

        for (var i = 0; i < 5; i++)
            effect.Play(Vector3.UnitZ);
        // MaxSize doesn't limit how many marks are seen at once: all five stay while they are
        // running. When they have run out, the next blow trims the surplus, and three remain.
        Assert.Equal(5, effect.Count());
        _test.Run(1.2);
        effect.Play(Vector3.UnitZ);

        Assert.Equal(3, effect.Count());
    }

    /// <summary>
    /// DispatchProxy derives a type from this class at run time, so it can't be sealed and needs a
    /// constructor without parameters.
    /// </summary>
    public class NoCamera : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => null;
    }
}
