using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Player;
using Quillon.Animation;
using Quillon.Network;

namespace Korvane.Scenarios.Bodies;

public class FootTests(ITestOutputHelper output)
{
    /// <param name="way">Keys and frames, one after the other.</param>
    [Theory]
    [InlineData("w 120", false, Label = "starts, jogs and stops")]
    [InlineData("w+leftShift 150", false, Label = "sprints")]
    [InlineData("s 60,d 50,w 50,a 9", false, Label = "turns this way and that")]
    [InlineData("w 100,d 60", true, Label = "seen over a bad line")]
    public void A_foot_stays_where_it_stepped(string way, bool isFarAway)
    {
        using var gym = new Gym();
        var feet = new Soles(isFarAway ? SeenOverBadLine(gym) : gym.Player);
        foreach (var step in $"{way},q 90".Split(',').Select(static step => step.Split(' ')))
        {
            gym.Hold(step[0].Split('+'));
            for (var frames = int.Parse(step[1]); frames > 0; frames--)
            {
                gym.Frame();
                feet.Look();
            }

            gym.Release(step[0].Split('+'));
        }

        output.WriteLine($"centimetres in each step: {string.Join(' ', feet.Slides.Select(static slide => $"{slide * 100:0.0}"))}");
        Assert.True(feet.Slides.Count >= 6, "the feet never came down");
        Assert.True(feet.Slides.Max() < 0.02f, $"slides {feet.Slides.Max() * 100:0.0} cm");
    }

    private static IPlayer SeenOverBadLine(Gym gym)
    {
        var other = gym.AddClient();
        other.LocalPlayer!.Object.Transform.Position = new(4, 0, 4);
        gym.Faults = new LinkFaults { DelaySeconds = 0.15, JitterSeconds = 0.03, Loss = 0.05 };
        gym.Frame(120);
        return gym.SeenBy(other, gym.Client);
    }

    /// <summary>How far the ball of a foot gets from where it came down, as long as it is on the ground.</summary>
    private sealed class Soles(IPlayer player)
    {
        private const float OnGround = 0.01f;

        private readonly SkeletonAnimator _animator = player.Transform.Object.Get<SkeletonAnimator>();
        private readonly Dictionary<int, (Vector3 Place, int Step)> _down = [];

        public List<float> Slides { get; } = [];

        public void Look()
        {
            foreach (var toes in (int[])[HumanRig.Bone("LeftToeBase"), HumanRig.Bone("RightToeBase")])
            {
                var place = player.Transform.ToWorldPoint(_animator.Body.PositionOf(toes));
                if (place.Y - _animator.Skeleton.BindPositions[toes].Y > OnGround)
                    _down.Remove(toes);
                else if (_down.TryAdd(toes, (place, Slides.Count)))
                    Slides.Add(0);
                else
                    Slides[_down[toes].Step] = Math.Max(Slides[_down[toes].Step], ((place - _down[toes].Place) with { Y = 0 }).Length());
            }
        }
    }
}
