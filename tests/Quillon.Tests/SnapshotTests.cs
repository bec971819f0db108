/*
 * Writes object graphs with Snapshot and reads them back, checking values, shared references and
 * refusals. Form knows the types of this assembly, so the private classes at the end can serve as
 * data. Repeat does the round trip through BytesOf.
 */
using System.Numerics;
using Quillon.Storage.Snapshots;

namespace Quillon.Tests;

public sealed class SnapshotTests
{
    private static readonly Snapshot Form = new(typeof(SnapshotTests).Assembly);

    /// <summary>
    /// A name without an arm of its own in the switch below falls through to the comparer case.
    /// </summary>
    public static TheoryData<string> MoreThanData => ["a delegate", "a class of other code", "a comparer"];

    [Fact]
    public void Everything_comes_back_and_what_was_shared_is_shared_again()
    {
        // The two stops point at each other, so a writer that did not remember what it had met
        // would never end.
        var (quay, mole) = (new Stop("Quay", new(1, 2)), new Terminus("Mole", new(3, 4), fare: 7));
        (quay.Next, mole.Next) = (mole, quay);
        quay.Times.AddRange([(6.5f, "early"), (23, null)]);
        var net = new Dictionary<Line, HashSet<Stop>> { [new("Blue")] = [quay, mole], [Line.All[1]] = [mole], [Line.All[2]] = [quay] };

        var read = Repeat(net);

        var (first, last) = (read[new("Blue")].First(), Assert.IsType<Terminus>(read[new("Blue")].Last()));
        Assert.Equal(("Quay", new Vector2(1, 2), "Mole", 7), (first.Name, first.Place, last.Name, last.Fare));
        Assert.Equal(quay.Times, first.Times);
        Assert.Same(first, last.Next);
        Assert.Contains(last, read[Line.All[1]]);
        // "Blue" is not in Line.All and returns as an equal copy. The other two keys must be the
        // very instances in Line.All, hence the comparison by reference.
        Assert.Equal(Line.All.Skip(1), read.Keys.Skip(1), ReferenceEqualityComparer.Instance);
    }

    /// <summary>
    /// The extra object is matched by its place in the arguments: "there" when writing becomes
    /// "here" when reading.
    /// </summary>
    [Fact]
    public void What_the_reader_has_as_well_is_only_referred_to()
    {
        var (there, here, bytes) = (new Stop("There", default), new Stop("Here", default), new MemoryStream());
        Form.Write(bytes, new Stop("Quay", default) { Next = there }, there);
        bytes.Position = 0;

        Assert.Same(here, Form.Read<Stop>(bytes, here).Next);
    }

    /// <summary>
    /// One call per link would overflow the stack. Aggregate puts each new stop before the last, so
    /// 200,000 links lead from the head to "End".
    /// </summary>
    [Fact]
    public void A_chain_may_be_longer_than_a_stack_is_deep()
    {
        var first = Enumerable.Range(0, 200_000).Aggregate(new Stop("End", default), static (next, _) => new Stop("On", default) { Next = next });

        var count = 0;
        for (var stop = Repeat(first); stop.Next is not null; stop = stop.Next)
            count++;

        Assert.Equal(200_000, count);
    }

    [Theory]
    [MemberData(nameof(MoreThanData))]
    public void What_could_not_come_back_is_refused_at_once(string what) => Assert.Throws<NotSupportedException>(() => Form.Write(Stream.Null, what switch
    {
        "a delegate" => new List<Action> { GC.Collect },
        "a class of other code" => new object[] { new MemoryStream() },
        _ => new HashSet<string>(StringComparer.OrdinalIgnoreCase),
    }));

    /// <summary>
    /// Each shorter length is tried, from zero up. Then the complete bytes are read as a wrong type
    /// and with another assembly's types.
    /// </summary>
    [Fact]
    public void Bytes_that_end_early_or_hold_something_else_are_no_snapshot()
    {
        var bytes = BytesOf(new Stop("Quay", default) { Next = new("Mole", default) });

        for (var length = 0; length < bytes.Length; length++)
            Assert.Throws<InvalidDataException>(() => Form.Read<Stop>(new MemoryStream(bytes, 0, length)));
        Assert.Throws<InvalidDataException>(() => Form.Read<Line>(new MemoryStream(bytes)));
        Assert.Throws<InvalidDataException>(() => new Snapshot(typeof(Host).Assembly).Read<object>(new MemoryStream(bytes)));
    }

    private static T Repeat<T>(T root) where T : class => Form.Read<T>(new MemoryStream(BytesOf(root)));

    private static byte[] BytesOf(object root)
    {
        var bytes = new MemoryStream();
        Form.Write(bytes, root);
        return bytes.ToArray();
    }

    private record Line(string Name)
    {
        public static IReadOnlyList<Line> All { get; } = [new("Red"), new("Green"), new NightLine("Black")];
    }

    private sealed record NightLine(string Name) : Line(Name);

    /// <summary>
    /// Has no equality of its own, so sets and assertions compare stops by reference. Its
    /// properties other than Next have no setter.
    /// </summary>
    private class Stop(string name, Vector2 place)
    {
        public string Name => name;
        public Vector2 Place => place;
        public Stop? Next { get; set; }
        public List<(float Hour, string? Note)> Times { get; } = [];
    }

    private sealed class Terminus(string name, Vector2 place, int fare) : Stop(name, place)
    {
        public int Fare => fare;
    }
}
