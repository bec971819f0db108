/*
 * Checks that feet stay where they step and that legs do not fold on stairs. The first test plays
 * a written list of keys and lets Soles look at the toes after each frame, for the player itself
 * or for its copy on a client behind a poor connection. The second builds stairs, walks up and
 * compares the height of the hips with that of the ankles.
 */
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
        // Each part is keys joined by + and a number of frames: "w+leftShift 150" holds both for
        // 150 frames. The added "q 90" goes on looking after the last keys of the way are
        // released, so that the steps of stopping count too.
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
        // Asked before the maximum, since Max throws if no foot ever touched the ground.
        Assert.True(feet.Slides.Count >= 6, "the feet never came down");
        Assert.True(feet.Slides.Max() < 0.02f, $"slides {feet.Slides.Max() * 100:0.0} cm");
    }

    /// <summary>Metres of the hips above the ankles, which stand 0.08 m high themselves. On flat ground it is 0.8.</summary>
    [Theory]
    [InlineData(0.18f, 0.3f, false, 0.55f, Label = "stairs at a jog")]
    [InlineData(0.18f, 0.3f, true, 0.35f, Label = "stairs in a hurry")]
    [InlineData(0.15f, 0.4f, false, 0.55f, Label = "gentle stairs")]
    public void Nobody_kneels_on_stairs(float height, float depth, bool sprints, float least)
    {
        const int Steps = 16;
        using var gym = new Gym(scene =>
        {
            // Each box is a step that reaches back to a common end, so there are no gaps. Its
            // front is at z = 4 + i * depth and its top at (i + 1) * height: for i = 2 with 0.18
            // by 0.3 that is 4.6 and 0.54.
            for (var i = 0; i < Steps; i++)
                Gym.AddBox(scene, new(0, (i + 0.5f) * height, 4 + (i + Steps) * depth / 2 + 10), new(20, height, (Steps - i) * depth + 20));
        });
        var body = gym.Player.Transform.Object.Get<SkeletonAnimator>().Body;
        gym.Hold(sprints ? ["w", "leftShift"] : ["w"]);
        // Measuring begins above the third step and ends two steps before the top, so the level
        // ground at both ends does not improve the mean.
        gym.RunUntil(() => gym.Place.Y > height * 3);
        var (lowest, sum, frames) = (float.MaxValue, 0f, 0);
        while (gym.Place.Y < height * (Steps - 2))
        {
            Assert.True(frames < 3000, "Nobody comes up there");
            gym.Frame();
            // The mean of both ankles, because on stairs one foot is always higher than the other.
            var feet = (body.PositionOf(HumanRig.Bone("LeftFoot")).Y + body.PositionOf(HumanRig.Bone("RightFoot")).Y) / 2;
            var hips = body.PositionOf(0).Y - feet;
            (lowest, sum, frames) = (Math.Min(lowest, hips), sum + hips, frames + 1);
        }

        output.WriteLine($"hips above the feet: lowest {lowest:0.00}, mean {sum / frames:0.00} m in {frames} frames");
        Assert.True(lowest > least && sum / frames > least + 0.1f, $"lowest {lowest:0.00}, mean {sum / frames:0.00} m");
    }

    private static IPlayer SeenOverBadLine(Gym gym)
    {
        var other = gym.AddClient();
        other.LocalPlayer!.Object.Transform.Position = new(4, 0, 4);
        // Set only after the other client has joined, so that joining does not suffer from the
        // delay and the loss. Two seconds of frames follow for the copy to settle under them.
        gym.Faults = new LinkFaults { DelaySeconds = 0.15, JitterSeconds = 0.03, Loss = 0.05 };
        gym.Frame(120);
        return gym.SeenBy(other, gym.Client);
    }

    /// <summary>How far the ball of a foot gets from where it came down, as long as it is on the ground.</summary>
    private sealed class Soles(IPlayer player)
    {
        private const float OnGround = 0.01f;

        private readonly SkeletonAnimator _animator = player.Transform.Object.Get<SkeletonAnimator>();
        /// <summary>
        /// For each toe bone on the ground: where it came down, and the index of that step in
        /// Slides. A toe that lifts is removed, so its next touch begins a new step.
        /// </summary>
        private readonly Dictionary<int, (Vector3 Place, int Step)> _down = [];

        public List<float> Slides { get; } = [];

        public void Look()
        {
            foreach (var toes in (int[])[HumanRig.Bone("LeftToeBase"), HumanRig.Bone("RightToeBase")])
            {
                // Bone positions are relative to the player, who moves, so they must be brought
                // into the world before two frames can be compared.
                var place = player.Transform.ToWorldPoint(_animator.Body.PositionOf(toes));
                // A toe is down while it is at most 1 cm above its height in the bind pose. This
                // compares with the world's y and so holds only for ground at height 0.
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
