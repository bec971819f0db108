/*
 * Counts the calls a component gets while it rests, resumes or is switched off. Sleeper asks for
 * its rest at the end of each Update, so a new value of Seconds takes effect only with the next
 * one, and the tests call Shake to bring that about.
 */
namespace Quillon.Tests;

public sealed class RestTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly Sleeper _sleeper = new();

    public RestTests()
    {
        var thing = new GameObject();
        thing.Add(_sleeper);
        _test.Scene.Add(thing);
    }

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Frames last 0.02 seconds, so a rest of 0.09 ends with the fifth. Updates come in frames 1, 6
    /// and 11 with 0.02, 0.1 and 0.1 seconds, together 0.22.
    /// </summary>
    [Fact]
    public void A_short_rest_leaves_out_updates_but_no_time()
    {
        _sleeper.Seconds = 0.09f;
        _test.Frames(11);

        Assert.Equal((3, 11), (_sleeper.Updates, _sleeper.LateUpdates));
        Assert.Equal(0.22f, _sleeper.Lived, 1e-4f);
    }

    /// <summary>
    /// Two calls of Shake must not yield two updates a frame: 1 and 100 make 101.
    /// </summary>
    [Theory]
    [InlineData(1f, Label = "before the time is over")]
    [InlineData(float.PositiveInfinity, Label = "without an end")]
    public void Who_resumes_is_called_once_a_frame_again(float seconds)
    {
        _sleeper.Seconds = seconds;
        _test.Frames(10);
        Assert.Equal(1, _sleeper.Updates);

        _sleeper.Seconds = 0;
        _sleeper.Shake();
        _sleeper.Shake();
        _test.Frames(100);
        Assert.Equal((101, 110), (_sleeper.Updates, _sleeper.LateUpdates));
    }

    [Fact]
    public void Switching_off_is_stronger_than_resuming_and_switching_on_ends_a_rest()
    {
        _sleeper.Seconds = float.PositiveInfinity;
        _test.Frames(2);
        _sleeper.Enabled = false;
        _sleeper.Shake();
        _test.Frames(2);
        Assert.Equal(1, _sleeper.Updates);

        // One update follows, which starts the endless rest anew.
        _sleeper.Enabled = true;
        _test.Frames(2);
        Assert.Equal(2, _sleeper.Updates);
    }

    private sealed class Sleeper : Component, IUpdate, ILateUpdate
    {
        public float Seconds { get; set; }
        public float Lived { get; private set; }
        public int Updates { get; private set; }
        public int LateUpdates { get; private set; }

        public void Shake() => Resume();
        public void LateUpdate(float delta) => LateUpdates++;

        public void Update(float delta)
        {
            (Updates, Lived) = (Updates + 1, Lived + delta);
            Rest(Seconds);
        }
    }
}
