/*
 * Describes each kind of animal by its measures and hands out its finished moves. A property looks
 * in its own field first, then asks the stock under a name made from the property's, and the kind
 * is drawn from the description given here. Walkers and birds also have their vertices put away in
 * the stock's room; the small creatures at the end don't. Pack reads the public properties by
 * reflection, each on a new instance, so a kind added as a property is packed too and no instance
 * gathers them all.
 */
using System.Runtime.CompilerServices;
using Korvane.Content.Audio.Effects;
using Korvane.Content.Storage;

namespace Korvane.Content.City;

/// <summary>Those who walk and fly in the country. A kind is fetched when it is first met.</summary>
internal sealed class Beasts(Stock stock)
{
    /// <summary>
    /// The pattern for those below: name, height, trunk and colours, then what differs from the
    /// defaults of BeastShapes, then the speed. Voice and Shy belong to the moves, so they follow
    /// Moving.
    /// </summary>
    public BeastMoves Sheep => field ??= Get(static () => new BeastShapes("sheep", 0.85f, (0.33f, 0.6f, 0), "F6F0E2 D4CAB4 4A403A 4A403A 2A2422 EEE8DA")
    {
        Pelt = Pelt.Woolly, Neck = new(0.3f, 0.1f), Head = (1.15f, 0.14f, 0.05f), Tail = (new(-0.22f, 0.12f), 0.06f),
    }.Moving(0.5f) with { Voice = CountrySounds.Sheep, Shy = 2.2f });

    /// <summary>
    /// Horns with 0 tines are plain ones; leaving Horn out means none.
    /// </summary>
    public BeastMoves Cow => field ??= Get(static () => new BeastShapes("cow", 1.45f, (0.3f, 0.62f, 0.03f), "F4EEE4 7A4628 7A4628 F4EEE4 B08878 4A3020")
    {
        Pelt = Pelt.Patched, Neck = new(0.2f, 0.14f), Head = (1.05f, 0.17f, 0.082f), Leg = 0.052f, Tail = (new(-0.52f, 0.13f), 0.022f), Horn = (new(0.13f, 0.13f, 0.03f), 0),
    }.Moving(0.75f) with { Voice = CountrySounds.Cow, Shy = 2 });

    /// <summary>
    /// Names no Pelt, so it is smooth. The ears go almost straight up, and the mane also changes
    /// tail and head.
    /// </summary>
    public BeastMoves Horse => field ??= Get(static () => new BeastShapes("horse", 1.55f, (0.22f, 0.53f, 0.1f), "9A5A30 8A5430 9A5A30 3A2A22 2A2220 2A1E18")
    {
        Neck = new(0.48f, 0.18f), Head = (0.85f, 0.28f, 0.066f), Leg = 0.036f, Ear = (new(0.01f, 0.13f, -0.06f), 0.035f), Tail = (new(-0.55f, 0.2f), 0.06f), HasMane = true,
    }.Moving(1) with { Voice = CountrySounds.Horse, Shy = 2 });

    /// <summary>
    /// Sets no Shy, so it keeps the usual distance. The tail points up, and the horns sweep back by
    /// their negative last measure.
    /// </summary>
    public BeastMoves Goat => field ??= Get(static () => new BeastShapes("goat", 0.75f, (0.25f, 0.5f, 0.05f), "F2EEE4 B08A60 E8DCC8 E0D4C0 5A4A40 F2EEE4")
    {
        Pelt = Pelt.Patched, Neck = new(0.42f, 0.12f), Head = (1.05f, 0.15f, 0.048f), Leg = 0.042f, Tail = (new(0.16f, 0.14f), 0.04f), Horn = (new(0.06f, 0.2f, -0.22f), 0),
    }.Moving(0.55f) with { Voice = CountrySounds.Goat });

    /// <summary>
    /// Has no Voice and is therefore silent. It makes way at 7 m, the largest distance here.
    /// </summary>
    public BeastMoves Deer => field ??= Get(static () => new BeastShapes("deer", 1.05f, (0.2f, 0.5f, 0.14f), "C08850 F4ECDC B47C4C 966842 2A2220 F8F4EC")
    {
        Neck = new(0.52f, 0.12f), Head = (0.85f, 0.17f, 0.04f), Leg = 0.028f, Ear = (new(0.14f, 0.13f, -0.04f), 0.05f), Tail = (new(0.06f, 0.16f), 0.05f), Horn = (new(0.2f, 0.48f, -0.16f), 3),
    }.Moving(1) with { Shy = 7 });

    /// <summary>
    /// The negative middle measure of Ear lets the ears hang.
    /// </summary>
    public BeastMoves Dog => field ??= Get(static () => new BeastShapes("dog", 0.55f, (0.23f, 0.55f, 0.25f), "D8A060 F4ECDC D09858 F0E0C4 3A2E28 F4ECDC")
    {
        Neck = new(0.42f, 0.1f), Head = (1.5f, 0.13f, 0.045f), Leg = 0.055f, Ear = (new(0.09f, -0.14f, 0.02f), 0.04f), Tail = (new(0.4f, 0.32f), 0.055f), Wags = true,
    }.Moving(1.2f) with { Voice = CountrySounds.Dog, Shy = 0.8f });

    public BeastMoves Fox => field ??= Get(static () => new BeastShapes("fox", 0.42f, (0.24f, 0.7f, 0.18f), "D87838 F8F0E4 D87838 40302A 241E1C F8F4EC")
    {
        Neck = new(0.3f, 0.16f), Head = (1.65f, 0.13f, 0.022f), Ear = (new(0.03f, 0.16f, -0.01f), 0.05f), Tail = (new(-0.3f, 0.95f), 0.15f),
    }.Moving(1.2f) with { Shy = 3 });

    /// <summary>
    /// Hopping divides the speed by 12 strides instead of 4.5: 1.6 / (0.3 * 0.2 * 12) is 2.2 leaps
    /// a second.
    /// </summary>
    public BeastMoves Hare => field ??= Get(static () => new BeastShapes("hare", 0.3f, (0.42f, 0.62f, 0), "A89078 F0E8D8 A89078 988068 8A6A58 FFFFFF")
    {
        Neck = new(0.42f, 0.05f), Head = (2, 0.06f, 0.035f), Leg = 0.08f, Ear = (new(0.03f, 0.3f, -0.12f), 0.032f), Tail = (new(0.02f, 0.26f), 0.13f), Hops = true,
    }.Moving(1.6f) with { Shy = 3 });

    /// <summary>
    /// The tail rises by 1.2 times the height at the back, which is about 0.2 m.
    /// </summary>
    public BeastMoves Squirrel => field ??= Get(static () => new BeastShapes("squirrel", 0.17f, (0.36f, 0.7f, 0.1f), "B0643C F4E8D4 B0643C 985430 5A3828 D88448")
    {
        Neck = new(0.4f, 0.1f), Head = (2.2f, 0.05f, 0.03f), Leg = 0.08f, Ear = (new(0.01f, 0.13f, -0.02f), 0.03f), Tail = (new(1.2f, 0.6f), 0.3f), Hops = true,
    }.Moving(1.3f) with { Shy = 2.5f });

    /// <summary>
    /// The negative Neck puts the head below the trunk's axis and slightly behind the front end of
    /// the trunk. Neither Voice nor Shy is set.
    /// </summary>
    public BeastMoves Hedgehog => field ??= Get(static () => new BeastShapes("hedgehog", 0.19f, (0.46f, 0.75f, 0), "5A4634 D8C4A0 D0B088 8A7058 241E1C 5A4634")
    {
        Pelt = Pelt.Spiny, Neck = new(-0.12f, -0.02f), Head = (1.9f, 0.12f, 0.02f), Leg = 0.07f, Ear = (new(0.03f, 0.06f, 0), 0.03f), Tail = (new(-0.1f, 0.1f), 0.03f),
    }.Moving(0.3f));

    public BeastMoves Rat => field ??= Get(static () => new BeastShapes("rat", 0.13f, (0.42f, 1, 0), "948C88 D0C8C0 948C88 D8A8A0 E0A0A0 D8A8A0")
    {
        Neck = new(0.05f, 0.1f), Head = (2.4f, 0.12f, 0.018f), Leg = 0.07f, Ear = (new(0.05f, 0.09f, 0), 0.04f), Tail = (new(-0.7f, 1.7f), 0.05f),
    }.Moving(1.1f) with { Shy = 2.5f });

    /// <summary>
    /// Flamingo and heron borrow the sounds of goose and crow.
    /// </summary>
    public BeastMoves Flamingo => field ??= Get(static () => new WaderShapes("flamingo", "F8A8B0 F07C90 D87080 3A3034", Hook: 0.08f).Moving() with { Voice = CountrySounds.Goose, Shy = 4 });
    public BeastMoves Heron => field ??= Get(static () => new WaderShapes("heron", "E4E8EC 8894A4 8A7A54 E0B040").Moving() with { Voice = CountrySounds.Crow, Shy = 4 });
    public BeastMoves Goose => field ??= Get(static () => new WaderShapes("goose", "FAF8F2 E4E0D8 E89040 F09830", Legs: 0.24f, Plump: 1.4f).Moving() with { Voice = CountrySounds.Goose });
    /// <summary>
    /// Hen and duck keep just the three moves on foot, so their flying flips are neither stored nor
    /// put away.
    /// </summary>
    public BeastMoves Hen => field ??= Get(static () => BirdShapes.Hen().OnFoot);
    public BeastMoves Duck => field ??= Get(static () => BirdShapes.Duck().OnFoot);
    /// <summary>
    /// From here on the whole bird is kept, with its two flips for the air.
    /// </summary>
    public BirdShapes Crow => field ??= Get(static () => BirdShapes.Crow());
    public BirdShapes Sparrow => field ??= Get(static () => BirdShapes.Sparrow());
    public BirdShapes Swallow => field ??= Get(static () => BirdShapes.Swallow());
    public BirdShapes Kestrel => field ??= Get(static () => BirdShapes.Kestrel());
    public BirdShapes Owl => field ??= Get(static () => BirdShapes.Owl());
    /// <summary>
    /// The type is written out because the compiler can't infer one from a collection expression.
    /// This and the single flips below go straight to the general Get, without PutAway.
    /// </summary>
    public Flip[] Butterflies => field ??= Get<Flip[]>(static () => [Flutter.Butterfly("FAF4E0"), Flutter.Butterfly("F8C838"), Flutter.Butterfly("F08838")]);
    public Flip Dragonfly => field ??= Get(static () => Flutter.Dragonfly());
    public Flip Roach => field ??= Get(static () => Scurry.Roach());
    public Flip Goldfish => field ??= Get(static () => FishSwarm.Goldfish());
    public Flip Perch => field ??= Get(static () => FishSwarm.Perch());
    public Flip Bat => field ??= Get(static () => Flutter.Bat());
    public Flip Beam => field ??= Get(static () => Searchlight.Beam());

    /// <summary>Asks for every kind, without a list of them that could fall behind.</summary>
    public static void Pack(Stock stock) => Array.ForEach(typeof(Beasts).GetProperties(), kind => kind.GetValue(new Beasts(stock)));

    /// <summary>
    /// Chosen by the compiler for lambdas that return BeastMoves, so a property gets the putting
    /// away without asking for it.
    /// </summary>
    private BeastMoves Get(Func<BeastMoves> draw, [CallerMemberName] string kind = "")
    {
        // The type argument selects the general Get; without it this method would call itself
        // without end. The kind is passed on by hand, or the caller's name would be "Get".
        var gait = Get<BeastMoves>(draw, kind);
        PutAway(gait.Standing, gait.Feeding, gait.Walking);
        return gait;
    }

    /// <summary>
    /// The same for birds, for all five flips.
    /// </summary>
    private BirdShapes Get(Func<BirdShapes> draw, [CallerMemberName] string kind = "")
    {
        var bird = Get<BirdShapes>(draw, kind);
        PutAway(bird.All);
        return bird;
    }

    /// <summary>These are large, so their vertices don't stay in memory.</summary>
    private void PutAway(params ReadOnlySpan<Flip> flips)
    {
        foreach (var flip in flips)
            flip.Mesh.Pack(stock.Room);
    }

    /// <summary>
    /// The name of the calling property becomes part of the address, as in "animals/Sheep".
    /// Renaming a property therefore asks the stock for another entry.
    /// </summary>
    private T Get<T>(Func<T> draw, [CallerMemberName] string kind = "") where T : class => stock.Get($"animals/{kind}", draw);
}
