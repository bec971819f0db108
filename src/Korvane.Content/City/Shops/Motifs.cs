/*
 * Supplies the drawings that rooms hang on walls, stand on floors and sills, and line up on
 * shelves. Each field hands a colour list and a drawing to the Motif constructor, which parses at
 * once, so one malformed number fails the initialisation of this class and with it the use of
 * every motif. Callers pick a colour with ColorOf and hand it back as the thing's own paint, while
 * hex paints inside a drawing stay as they are. Shapes are painted in the order written, and
 * several drawings rely on later shapes hiding the ends of earlier ones.
 */
namespace Korvane.Content.City;

/// <summary>Everything that the city's sign painters can draw.</summary>
internal static class Motifs
{
    /// <summary>
    /// ColorOf takes the remainder by the number of colours: Bright has seven, so number 9 gives
    /// the third, F2B13E, and Woods has three, so number 6 gives A8683C again.
    /// </summary>
    private const string Bright = "E0604A 2F8A93 F2B13E 4F7FB8 5E9E68 E58AA2 7E6BB5", Woods = "A8683C 7A4A30 C89858";

    // To eat and drink.
    public static readonly Motif Loaf = new("D9984A B87434 E8B868", "- o 5 1.6 4.8 1.6|= o 5 2.7 4.7 2.4|F6E2B4 l .6 2.4 3 3.2 4.2|F6E2B4 l .6 4.6 3.2 5.4 4.5|F6E2B4 l .6 6.8 3 7.6 4.1");
    /// <summary>
    /// The eight numbers after "b" are taken in fours and make two boxes, (1.4, 3.8) to (8.6, 4.6)
    /// and (2.1, 1.8) to (7.9, 2.3). A count that is not a multiple of four leaves a short last
    /// group, and reading its missing numbers throws.
    /// </summary>
    public static readonly Motif Sticks = new("E0A858 D09040", "= l 1.6 4 2 2.4 9|+ l 1.6 5 2 5.2 9.2|= l 1.6 6 2 7.8 8.6|8A5A34 p 2.4 0 7.6 0 8.4 4.4 1.6 4.4|B8864C b 1.4 3.8 8.6 4.6 2.1 1.8 7.9 2.3");
    /// <summary>
    /// Ovals whose radii add up to more than 3 are asked for with 20 as their last argument, others
    /// with 10: the icing has 3.8 + 0.8 and gets 20, each cherry has 0.6 + 0.6 and gets 10.
    /// </summary>
    public static readonly Motif Cake = new("E58AA2 7A4630 F2D070", "F6F1E6 b 4.4 0 5.6 1.6 3 0 7 .4 .6 1.5 9.4 2|= b 1.4 2 8.6 6|FFF6E4 b 1.4 3.6 8.6 4.2|FFF6E4 o 5 6 3.8 .8|D8382F o 3 7 .6 .6 5 7.3 .6 .6 7 7 .6 .6");
    /// <summary>
    /// The handle is a whole ring around (8, 3.8). It has to come before the body, which then hides
    /// the part of it that reaches inside the cup.
    /// </summary>
    public static readonly Motif Cup = new("F6F1E6 E0604A F2B13E 6FB8C0", "= r .8 8 3.8 1.3|- o 4.6 .6 4.4 .6|= p 3 .9 6.2 .9 7.4 2.6 7.7 6 1.5 6 1.8 2.6|6A3E24 o 4.6 6 3 .5|F6F1E6 l .45 3.6 7.2 4.1 8.2 3.6 9.4|F6F1E6 l .45 5.4 7.2 5.9 8.2 5.4 9.4");
    public static readonly Motif Bowl = new("F6F1E6 E0604A 4F7FB8", "C8CED0 l .5 6 4 9 7.6|= p 3.2 0 6.8 0 6.8 .7 8.8 2.2 9.7 5 .3 5 1.2 2.2 3.2 .7|E8862F o 5 5 4.5 .7|- b 1 2.9 9 3.4|F6F1E6 l .45 3.2 6.4 3.7 7.6 3.2 9|F6F1E6 l .45 5.2 6.4 5.7 7.8 5.2 9.5");
    public static readonly Motif Fish = new("8FB8CC E8907A 5F94B4 C4D4DA", "- p 3 3 0 5.4 .8 3 0 .6|- p 3.6 4.4 4.6 6.2 7 4.8|= o 6 3 4 2.1|+ o 6.2 2.1 3 1|- l .3 7.2 4.4 6.8 3.2 7.2 1.8|FFFFFF o 8.4 3.6 .55 .55|1C2630 o 8.5 3.6 .3 .3");
    /// <summary>
    /// The upper ovals go down to 2.6 and the crate goes up to 3.4, so the crate must follow them
    /// to make the fruit lie in it.
    /// </summary>
    public static readonly Motif Fruit = new("F08A1C F2D03B D2382C 9DBB3C", "- o 3.5 5.4 1.4 1.4 6.5 5.4 1.4 1.4|= o 5 6.2 1.4 1.4 2 4 1.4 1.4 5 4 1.4 1.4 8 4 1.4 1.4|+ o 4.6 6.7 .4 .4 1.6 4.5 .4 .4 4.6 4.5 .4 .4 7.6 4.5 .4 .4|C8A070 b .3 0 9.7 3.4|8A6440 b .3 1.5 9.7 1.9");
    public static readonly Motif Orange = new("F2962A", "= o 5 4.2 4.1 4.1|+ o 3.4 5.6 .9 1.1|3F7F55 p 5 8 6.4 9.8 9 9.6 7.6 7.8|6A4A30 l .5 5 7.8 4.6 9.2");
    public static readonly Motif Cheese = new("F2CC58 F0B440 F4E4A8", "+ p .4 4 9.6 4 7 6.8|= b .4 0 9.6 4|- o 2.4 2.4 .8 .8 5.2 1.2 .6 .6 7.4 2.6 .9 .9");
    public static readonly Motif Jar = new("E8A020 C8402F 7A9A3C 7A3A62", "= b 2 .6 8 6.4|= o 5 .8 3 .8 5 6.4 3 1|D8C8A0 b 2.5 7 7.5 8.4|F6F1E6 b 3 2.2 7 5");
    public static readonly Motif Bottle = new("3F8F5F C8862C A83A3A 6FB0C8", "= b 3.5 0 6.5 5.4 4.45 5 5.55 9.4|= o 5 5.4 1.5 1.4|F2E6C8 b 3.5 1.8 6.5 4|E8C060 b 4.35 9 5.65 10");
    /// <summary>
    /// The drink is a smaller triangle upon the pale one and ends at 8.3 instead of 9, which leaves
    /// a rim of glass around it.
    /// </summary>
    public static readonly Motif Glass = new("FF8FB0 6FE0D0 F2B13E", "E8F0F0 l .5 5 .4 5 5|E8F0F0 b 3 0 7 .6|E8F0F0 p 5 4.2 9.4 9 .6 9|= p 5 5 8 8.3 2 8.3|F2D03B o 8.4 9 1 1");
    /// <summary>
    /// The cone's top edge at 5.2 covers the lower end of the first scoop, which reaches 4.2.
    /// </summary>
    public static readonly Motif Cone = new("F4A0B8 A8DCA8 FFF0C8 8A5638", "= o 5 6 2.2 1.8|+ o 5 8.2 1.8 1.6|D9A056 p 5 0 7 5.2 3 5.2|B87C3C l .25 3.7 3.8 6.4 4.6");

    // To wear.
    public static readonly Motif Shirt = new(Bright, "= p 2.6 0 7.4 0 7.4 6 9 5 10 7.2 6.8 9.4 5 8.4 3.2 9.4 0 7.2 1 5 2.6 6|+ b 2.6 2 7.4 2.8 2.6 4 7.4 4.8|F6F1E6 p 3.4 9.4 5 7.4 6.6 9.4 5 8.5");
    /// <summary>
    /// The stand goes up to 3 and the skirt starts at 2, so the dress, painted later, hides the
    /// upper end of the pole.
    /// </summary>
    public static readonly Motif Dress = new(Bright, "5A4030 b 4.8 0 5.2 3 3.8 0 6.2 .3|E8D8C0 b 4.6 8.6 5.4 10|= p 2.4 2 7.6 2 5.9 6.2 6.6 8.9 5.6 9 5 8.2 4.4 9 3.4 8.9 4.1 6.2|- b 4.05 5.9 5.95 6.5|+ p 2.4 2 7.6 2 7.35 2.6 2.65 2.6");
    public static readonly Motif Trousers = new("4F7FB8 D8C8A0 5E9E68", "= p 2.2 10 7.8 10 8.4 0 5.7 0 5 6.6 4.3 0 1.6 0|- b 2.2 9.2 7.8 10");
    /// <summary>
    /// Just the left sock takes the chosen colour; the right one is 2F8A93 whatever ColorOf gives.
    /// </summary>
    public static readonly Motif Socks = new("E0604A F2B13E", "= p 1.4 10 3.4 10 3.4 7 4.8 6.2 4.4 5.2 1.4 6.2|F6F1E6 b 1.4 9.2 3.4 10|2F8A93 p 5.6 10 7.6 10 7.6 6.4 9 5.6 8.6 4.6 5.6 5.6|F6F1E6 b 5.6 9.2 7.6 10");
    /// <summary>
    /// F6F1E6 is listed twice on purpose of weight alone: numbers 0 and 2 both give it, so evenly
    /// spread numbers choose it two times in five.
    /// </summary>
    public static readonly Motif Sheet = new("F6F1E6 F2B13E F6F1E6 E58AA2 8FB8E8", "= p .4 10 9.6 10 9.4 .2 5 .6 .6 0|6FA8C9 b .6 1.4 9.4 2 .6 2.5 9.4 2.8");
    public static readonly Motif Coat = new("3F5F8F A8683C 5E7A5A 8A3A3A", "5A4030 b 4.8 0 5.2 2 3.8 0 6.2 .3|- p 2.4 3.6 7.6 3.6 7.2 8.4 5 9.2 2.8 8.4|= p 3.1 1.8 6.9 1.8 6.5 8.6 5 9.2 3.5 8.6|F6F1E6 p 4.2 9 5 6.8 5.8 9|E8C060 o 5 5.8 .18 .18 5 4.6 .18 .18|E8D8C0 b 4.6 9 5.4 10");
    public static readonly Motif Ring = new("6FD0E0 E85C78 6FD098", "E8C060 r .9 5 3.4 2.8|= p 5 6 7.2 8.2 6.2 9.6 3.8 9.6 2.8 8.2|+ p 3.8 9.6 5 8.2 6.2 9.6");
    /// <summary>
    /// The bridge runs from 4.5 to 5.5 and overlaps both rims, whose radius of 2 brings them to 4.6
    /// and 5.4.
    /// </summary>
    public static readonly Motif Spectacles = new("C8402F D8B068 3F5F8F", "BFE0EC o 2.6 4 1.9 1.9 7.4 4 1.9 1.9|= r .5 2.6 4 2 7.4 4 2|= l .5 4.5 4.6 5.5 4.6");
    public static readonly Motif Radio = new("C8604A 3F8F88 E8C880", "C8D0D4 l .25 7.6 6 9.4 9.6|= b .4 0 9.6 6|3A3430 o 3.2 3 2.1 2.1|FFF0C8 b 6 3.6 9 5.2|F6F1E6 o 6.8 1.8 .6 .6 8.3 1.8 .6 .6");
    /// <summary>
    /// Nothing here is higher than 5.6, so at size 1 the hat is only 0.56 high. A size scales the
    /// whole grid and not the drawn part of it.
    /// </summary>
    public static readonly Motif Hat = new("E8C880 C85A48 3F5F8F 5E9E68", "- o 5 1.3 4.9 1.1|= b 2.4 1.4 7.6 4.4|= o 5 4.4 2.6 1.2|3A2C2C b 2.4 1.5 7.6 2.6");
    public static readonly Motif Boot = new("A8683C C8402F F2B13E 3F5F8F", "= p 1.4 .8 9.4 .8 9.4 2.2 8.4 3.2 5.4 4.2 5.2 8.6 1.6 8.6|+ b 1.4 7.6 5.4 8.8|30282A b 1.2 0 3.6 1 5 0 9.6 1");
    /// <summary>
    /// The discs must go from large to small, since each covers the middle of the one before; in
    /// another order the smaller ones would vanish.
    /// </summary>
    public static readonly Motif Target = new("C8402F 2F5D78", "F6F1E6 o 5 5 4.8 4.8|= o 5 5 3.7 3.7|F6F1E6 o 5 5 2.5 2.5|= o 5 5 1.3 1.3");
    public static readonly Motif Scissors = new("D0D8DC", "= l .8 3.8 3.4 7.4 9.5|= l .8 6.2 3.4 2.6 9.5|E0604A r .7 2.9 2 1.5 7.1 2 1.5");

    // For home and leisure.
    public static readonly Motif Books = new(Bright, "= b .4 0 2.2 8|E8DCC0 b 2.3 0 3.6 6.6|- b 3.7 0 5.8 8.8|A8443A b 5.9 0 7.2 7.2|+ p 8.6 0 10 .3 8.6 7 7.3 6.7|E8C060 b .4 6 2.2 6.5 3.7 6.8 5.8 7.3 3.7 1.2 5.8 1.7 5.9 5 7.2 5.4");
    public static readonly Motif Flowers = new("E2403F F27FA8 F7C83E F6F1E6 B565D8", "4F8A44 p 4 3 6 3 8.6 6.6 6 5.6 5 8 4 5.6 1.4 6.6|= o 2.4 7 1.4 1.4 5 8.5 1.5 1.5 7.6 7.2 1.4 1.4|+ o 5 6 1.2 1.2|F2C040 o 2.4 7 .45 .45 5 8.5 .5 .5 7.6 7.2 .45 .45|B8C4C8 p 3.4 0 6.6 0 7.2 3.8 2.8 3.8");
    /// <summary>
    /// All four leaves start at (5, 2), below the pot's upper edge at 3, so the pot comes last and
    /// hides where they meet.
    /// </summary>
    public static readonly Motif Plant = new("4F8A44 3F7A55", "- p 5 2 1.8 4.4 .6 7.6 3.6 5.6|- p 5 2 8.2 4.6 9.4 8 6.4 5.8|= p 5 2 2.8 6 2.8 9.2 4.8 6.4|= p 5 2 7.2 6.4 6.4 10 4.8 6.8|C0744C p 3.7 0 6.3 0 6.9 3 3.1 3");
    /// <summary>
    /// Both hands are one line of three points, which gives two strokes, (3.6, 8) to (5, 5) and (5,
    /// 5) to (5, 7.2).
    /// </summary>
    public static readonly Motif WallClock = new("A8683C D8B068 2F5D62 C8402F", "= o 5 5 4.8 4.8|FAF4E4 o 5 5 3.9 3.9|2A2622 l .5 3.6 8 5 5 5 7.2|2A2622 o 5 1.8 .3 .3 1.8 5 .3 .3 8.2 5 .3 .3");
    /// <summary>
    /// The band must stay within the belly, which at height 4.5 spans about 2.04 to 7.96; a wider
    /// box would stick out at the sides.
    /// </summary>
    public static readonly Motif Vase = new("4F7FB8 C8744C 5F9A88 E8DCC0", "= o 5 4 3 3.2|= p 3.4 0 6.6 0 5.9 1.6 5.9 8 7 9.6 3 9.6 4.1 8 4.1 1.6|F2E6C8 b 2.05 3.6 7.95 4.5");
    public static readonly Motif TableLamp = new("FFE0A0 FFC890 FFF0C8", "8A6A3C b 4.75 0 5.25 6 3.4 0 6.6 .5|= p 2 5.6 8 5.6 6.6 9.6 3.4 9.6|- b 2 5.4 8 5.8");
    /// <summary>
    /// The frame is a full box that the picture covers except for a border of 0.7. It starts at 1,
    /// so at size 0.8 its lower edge is 0.08 above the point where it is hung.
    /// </summary>
    public static readonly Motif Picture = new("8FC4DC F2B890 3F5F8F", "C8A050 b 0 1 10 9|= b .7 1.7 9.3 8.3|FFF0C0 o 7 6.4 1 1|2F7F93 b .7 1.7 9.3 4|F6F1E6 p 3.8 3.8 3.8 7.2 1.8 3.8|A8443A p 2.2 3 5 3 5.6 3.7 1.6 3.7");
    public static readonly Motif Print = new(Bright, "F6F1E6 b 1 0 9 10|= b 1.8 .8 8.2 9.2|+ p 1.8 .8 8.2 .8 8.2 6|27304A o 4.4 6.2 1.8 1.8");
    public static readonly Motif Record = new(Bright, "24222A o 5 5 4.8 4.8|4A4854 r .2 5 5 3.5|= o 5 5 1.9 1.9|F6F1E6 o 5 5 .35 .35");
    public static readonly Motif Guitar = new("D9984A C8402F E8C880", "5A3A28 b 4.6 4 5.4 9 4.3 8.8 5.7 10|= o 5 2 2.4 2 5 4.6 1.8 1.5|3A2820 o 5 3.8 .75 .75|3A2820 b 4.1 1.5 5.9 1.9");
    public static readonly Motif Boat = new(Bright, "F6F1E6 p 5.2 2.6 9.2 2.6 5.2 10|= p 4.8 2.6 4.8 8 1.4 2.6|A8583C p 2.2 0 8 0 9.8 2.2 .4 2.2");
    public static readonly Motif Bear = new("C8904C E8C8A0 8A5A3C", "- o 2.6 1 1.3 1 7.4 1 1.3 1 2.4 3.8 .9 1.3 7.6 3.8 .9 1.3 3.1 9 1 1 6.9 9 1 1|= o 5 3 2.4 2.8 5 7.2 2.3 2.1|+ o 5 6.6 1 .8 5 2.8 1.3 1.6|2A2020 o 4.1 7.8 .28 .28 5.9 7.8 .28 .28 5 6.9 .36 .26");
    /// <summary>
    /// A line is not closed by itself, so the frame names its first point (2.1, 2.1) again at the
    /// end; five points give four strokes.
    /// </summary>
    public static readonly Motif Bicycle = new(Bright, "2A2E34 r .4 2.1 2.1 1.85 7.9 2.1 1.85|= l .4 2.1 2.1 3.7 4.8 7 4.8 4.7 2.1 2.1 2.1|= l .4 4.7 2.1 3.5 5.5|= l .4 7.9 2.1 6.7 6 7.6 6.2|5A3A28 b 2.8 5.4 4.3 5.9");
    public static readonly Motif Scooter = new(Bright, "2A2E34 o 2.1 1.4 1.4 1.4 8 1.4 1.4 1.4|C8D0D4 o 2.1 1.4 .6 .6 8 1.4 .6 .6|= p .6 2.6 1.2 4.4 4.6 4.4 5.2 2 7 2 7 1.3 3.6 1.3 3.4 2.4|= p 6.6 1.4 7.4 1.4 7.6 6.4 6.9 6.4|= p 6.9 2.4 9.2 1.9 8.8 3.1 7.3 3.5|5A3A28 b .9 4.4 4.7 5.2|2A2E34 l .4 7.2 6.2 6.9 7.6 5.9 7.9|F6E8B0 o 7.6 5.9 .4 .5");
    public static readonly Motif Car = new(Bright, "= p .2 1.4 .3 3.6 2 4.1 3.3 6.2 6.9 6.2 8.2 4 9.6 3.5 9.8 1.4|CFE4EC p 2.7 4.1 3.6 5.7 4.9 5.7 4.9 4.1|CFE4EC p 5.3 4.1 5.3 5.7 6.6 5.7 7.5 4.1|2A2E34 o 2.4 1.4 1.3 1.3 7.6 1.4 1.3 1.3|C8D0D4 o 2.4 1.4 .6 .6 7.6 1.4 .6 .6|F6E8B0 o 9.4 2.8 .3 .4");
    public static readonly Motif Globe = new("4F9AC8", "A8683C b 4.6 0 5.4 2 3 0 7 .6|= o 5 5.8 3.9 3.9|8FBF6A p 2 7.4 4.2 8.8 5.2 7.2 4 5.8 4.6 3.4 3.2 4.4|8FBF6A p 6.2 7.8 8.2 7 8.2 4.6 6.6 3.6 6 5.8");
    /// <summary>
    /// The tail, body, head and ears follow each other in the same paint, so Motif.Paint leaves
    /// them on one layer; the eyes start the next.
    /// </summary>
    public static readonly Motif Tomcat = new("E09848 3A363C D8D2C8", "= l .8 7 .5 9 1.2 9.2 4|= o 5 2.8 2.6 2.8 4.6 6.6 1.9 1.6|= p 2.8 7 3 9.4 4.4 7.9|= p 6.4 7 6.2 9.4 4.8 7.9|C8E070 o 3.9 6.8 .3 .3 5.3 6.8 .3 .3");
    public static readonly Motif Gull = new("FAFAF6", "E9A64A l .3 4.6 .2 4.6 3|E9A64A l .3 5.6 .2 5.6 3|= o 5 4 3.2 1.8 7.2 7.2 1.3 1.3|= p 5.6 4.6 8.2 4 8.3 7 6.1 7|A4B0BC p 0 4.6 3.6 3 6.4 4 5.6 5.4|2A2E35 p 0 4.6 1.6 3.9 1.8 4.9|F2B630 p 8.3 6.6 10 6.8 8.4 7.5|2A2E35 o 7.6 7.5 .22 .22");

    // For work.
    public static readonly Motif Key = new("E0B858 C8D0D4", "= r 1 5 7.6 1.8|= b 4.5 0 5.5 5.8 5.5 .3 7.4 1.2 5.5 2 7 2.9");
    public static readonly Motif Hammer = new("C8402F D9A056 2F7F93", "= b 4.4 0 5.6 8|9AA3A8 p 2 7.2 6.6 7.2 8.6 7.8 6.6 9.6 2 9.6");
    public static readonly Motif Anchor = new("D8B068 C8D0D4", "= r .6 5 8.7 .9|= l .9 5 7.6 5 .8|= l .8 3.2 6.6 6.8 6.6|= l .9 1.2 3.6 2.4 1.5 5 .6 7.6 1.5 8.8 3.6|= p .3 3 .8 5 2.5 3.6|= p 9.7 3 9.2 5 7.5 3.6");
    /// <summary>
    /// Sixteen numbers make four boxes, which lie on the white ring at its top, bottom, left and
    /// right.
    /// </summary>
    public static readonly Motif Buoy = new("E0503C", "F6F1E6 r 2 5 5 3.7|= b 4 7.6 6 9.7 4 .3 6 2.4 .3 4 2.4 6 7.6 4 9.7 6");
    public static readonly Motif Cross = new("4CC38A", "= b 3.4 .6 6.6 9.4 .6 3.4 9.4 6.6");
    /// <summary>
    /// Motif.Paint moves forward by 0.012 whenever the paint changes, starting from the thing's
    /// own. Here the rim lies at 0.012, the face at 0.024, and both parts of the fish at 0.036.
    /// </summary>
    public static readonly Motif Coin = new("E8C060", "- o 5 5 4.8 4.8|= o 5 5 4.1 4.1|- p 3.4 5 1.8 6.4 1.8 3.6|- o 5.6 5 2.4 1.4");
    public static readonly Motif Bell = new("E8C060", "= o 5 2 3.9 4 5 6.6 .7 .7|- b .4 0 9.6 2");

    // Furniture.
    public static readonly Motif Table = new("F6F1E6 E8A090 F2D890", "3A2A22 b 4.8 0 5.2 4 4 0 6 .3 .3 0 .6 6 2.2 0 2.5 2.8 .3 2.6 2.6 3 9.4 0 9.7 6 7.5 0 7.8 2.8 7.4 2.6 9.7 3|= p 2.8 3.4 7.2 3.4 7 4.7 3 4.7|FFFFFF b 3.6 4.7 4.3 5.3 5.9 4.7 6.6 5.3|D8483C o 5.1 6.1 .45 .45|5F9A88 b 4.9 4.7 5.3 5.8");
    /// <summary>
    /// The back ends at 4.8, so at size 2.1 the sofa is about 1 high.
    /// </summary>
    public static readonly Motif Sofa = new("C8604A 3F7F83 D9A441 5F6F9F", "- b .8 1.5 9.2 4.8|= b 1 .5 9 2.4 0 .5 1.3 3.4 8.7 .5 10 3.4|+ b 1.8 2.4 3.4 4|4A3428 b .6 0 1.1 .5 8.9 0 9.4 .5");
    public static readonly Motif Bed = new("8FCFC4 F2D890", "9FB0B4 b .2 0 .7 5.4 9.3 0 9.8 3.6|F6F1E6 b .7 1.8 9.3 3.2|= b 3.2 1.6 9.3 3.5|FFFFFF o 2 3.7 1.3 .6");
    /// <summary>
    /// The chosen colour goes to the screen alone. With two colours, even numbers give 8FC8E8 and
    /// odd ones B8E0D0.
    /// </summary>
    public static readonly Motif Desk = new("8FC8E8 B8E0D0", "D8D4CC b 0 3.4 10 3.8 .3 0 .7 3.4 7 0 9.7 3.4|30363C b 2 4.5 5.6 7 3.6 3.8 4 4.5|= b 2.2 4.7 5.4 6.8|F6F1E6 b 7.4 3.8 9 4.6");
    public static readonly Motif Dresser = new(Woods, "= b 1 0 9 6|- b 1.5 .6 8.5 2 1.5 2.4 8.5 3.8 1.5 4.2 8.5 5.6|E8C060 o 5 1.3 .3 .3 5 3.1 .3 .3 5 4.9 .3 .3");
}
