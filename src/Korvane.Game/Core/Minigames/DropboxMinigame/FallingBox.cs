/*
 * Simulates one box of mass 1 against boxes that can't be moved. Step cuts its time into six
 * parts: in each, gravity is added to the velocity, Touch gathers the points of contact, Push
 * changes velocity and spin so that the box stops going into them, and only then is the box moved.
 * Contacts live for one such part, and their normals point towards the falling box.
 */
namespace Korvane.Game.Core.Minigames.DropboxMinigame;

/// <summary>Lets one box fall, tip and slide over others that rest. It never bounces, so whatever is still has arrived.</summary>
public sealed class FallingBox(Vector2 center, Vector2 half)
{
    private const int Steps = 6, Rounds = 8; // within each step of the physics
    /// <summary>
    /// Slop is a depth that is left uncorrected, so a lying box keeps overlapping a little and its
    /// contact doesn't vanish between steps.
    /// </summary>
    private const float Friction = 0.55f, Slop = 0.3f, Correction = 0.5f;

    /// <summary>
    /// For a crate with halves of 39 it is (1521 + 1521) / 3 = 1014.
    /// </summary>
    private readonly float _inertia = (half.X * half.X + half.Y * half.Y) / 3; // of a mass of 1
    private readonly List<Contact> _contacts = [];

    public FlatBox Box { get; private set; } = new(center, half, 0);
    public Vector2 Velocity { get; private set; }

    /// <summary>Radians a second.</summary>
    public float Spin { get; private set; }

    /// <summary>The hardest blow of the last step: so much speed was lost at once.</summary>
    public float Impact { get; private set; }

    public void Step(IReadOnlyList<FlatBox> resting, float gravity, float delta)
    {
        Impact = 0;
        for (var step = 0; step < Steps; step++)
        {
            Velocity -= Vector2.UnitY * gravity * (delta / Steps);
            _contacts.Clear();
            foreach (var other in resting)
                Touch(other);
            Push();
            Box = Box with { Center = Box.Center + Velocity * (delta / Steps), Angle = Box.Angle + Spin * (delta / Steps) };
        }
    }

    private void Push()
    {
        var before = Velocity;
        Span<float> pushed = stackalloc float[_contacts.Count];
        pushed.Clear();
        // Solving one contact disturbs the others, so all are gone through several times.
        for (var round = 0; round < Rounds; round++)
        {
            for (var i = 0; i < _contacts.Count; i++)
            {
                var (point, normal, _) = _contacts[i];
                var arm = point - Box.Center;
                // The limit of zero is on the sum over the rounds, not on the single push: a later
                // round may take back some of an earlier one, but a contact never pulls.
                var push = Math.Max(pushed[i] - Vector2.Dot(SpeedAt(arm), normal) / Give(arm, normal), 0);
                Apply(normal * (push - pushed[i]), arm);
                pushed[i] = push;

                var along = new Vector2(-normal.Y, normal.X);
                Apply(along * Math.Clamp(-Vector2.Dot(SpeedAt(arm), along) / Give(arm, along), -Friction * push, Friction * push), arm);
            }
        }

        // MaxBy throws on an empty list of structs, and without contact there is no blow to
        // measure.
        if (_contacts.Count == 0)
            return;

        Impact = Math.Max(Impact, Vector2.Distance(before, Velocity));
        var deepest = _contacts.MaxBy(static contact => contact.Depth);
        // Shifts the box out by half of the depth beyond Slop, without adding speed: 2.3 deep
        // moves it by (2.3 - 0.3) * 0.5 = 1.
        Box = Box with { Center = Box.Center + deepest.Normal * (Math.Max(deepest.Depth - Slop, 0) * Correction) };
    }

    private Vector2 SpeedAt(Vector2 arm) => Velocity + new Vector2(-arm.Y, arm.X) * Spin;

    /// <summary>
    /// Speed gained at the point for each unit of push. Through the middle it is 1; straight up at
    /// a lower corner of an upright crate the lever is 39, which gives 1 + 1521 / 1014 = 2.5.
    /// </summary>
    private float Give(Vector2 arm, Vector2 way)
    {
        var lever = arm.X * way.Y - arm.Y * way.X;
        return 1 + lever * lever / _inertia;
    }

    private void Apply(Vector2 push, Vector2 arm)
    {
        Velocity += push;
        Spin += (arm.X * push.Y - arm.Y * push.X) / _inertia;
    }

    /// <summary>Finds the side where the two lie least deep in each other, and the points of the one behind that side of the other.</summary>
    private void Touch(in FlatBox other)
    {
        var (ofOther, otherGap) = FindSide(other, Box);
        var (ofMine, mineGap) = FindSide(Box, other);
        if (otherGap > 0 || mineGap > 0)
            return;

        var isOthers = otherGap >= mineGap - 0.1f; // keeps to one of two that are alike
        var (holder, guest, side) = isOthers ? (other, Box, ofOther) : (Box, other, ofMine);
        var normal = holder.Normal(side);
        var facing = 0;
        for (var i = 1; i < 4; i++)
            facing = Vector2.Dot(guest.Normal(i), normal) < Vector2.Dot(guest.Normal(facing), normal) ? i : facing;

        var (from, to) = (guest.Corner(facing), guest.Corner(facing + 1));
        // Cuts the guest's side to the width of the holder's. Indexes from -1 to 4 occur here, so
        // FlatBox has to accept them.
        if (!Cut(ref from, ref to, holder.Corner(side), holder.Normal(side - 1)) || !Cut(ref from, ref to, holder.Corner(side + 1), holder.Normal(side + 1)))
            return;

        Add(from);
        Add(to);

        void Add(Vector2 point)
        {
            if (Vector2.Dot(holder.Corner(side) - point, normal) is >= 0 and var depth)
                _contacts.Add(new(point, isOthers ? normal : -normal, depth));
        }
    }

    private static (int Side, float Gap) FindSide(in FlatBox holder, in FlatBox guest)
    {
        var (best, widest) = (0, float.MinValue);
        for (var side = 0; side < 4; side++)
        {
            var (normal, gap) = (holder.Normal(side), float.MaxValue);
            // The gap of a side is that of the guest's nearest corner. A negative one is a depth,
            // so the widest gap marks the least overlap.
            for (var corner = 0; corner < 4; corner++)
                gap = Math.Min(gap, Vector2.Dot(guest.Corner(corner) - holder.Corner(side), normal));
            if (gap > widest)
                (best, widest) = (side, gap);
        }

        return (best, widest);
    }

    /// <summary>Leaves what lies behind a line. False when that is nothing.</summary>
    private static bool Cut(ref Vector2 from, ref Vector2 to, Vector2 on, Vector2 normal)
    {
        var (a, b) = (Vector2.Dot(from - on, normal), Vector2.Dot(to - on, normal));
        if (a > 0 && b > 0)
            return false;
        // With a = 3 and b = -1 the new end lies 3/4 of the way along, right on the line. Here a
        // is positive and b is not, so a - b can't be zero.
        if (a > 0)
            from = Vector2.Lerp(from, to, a / (a - b));
        else if (b > 0)
            to = Vector2.Lerp(to, from, b / (b - a));
        return true;
    }

    private readonly record struct Contact(Vector2 Point, Vector2 Normal, float Depth);
}
