/*
 * Paints three sheets of pictures, for bills, billboards and graffiti, and tells which part of a
 * sheet holds which picture. Each Create method walks through its table and lets one Easel frame a
 * cell per entry, so an entry's place in the table is the number by which it is found. The grid in
 * a Create method and the one in its lookup must agree, or walls show slices of the wrong picture.
 * Painting fills the whole cell, while lookups leave out the rim.
 */
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;
using static Korvane.Content.City.Motifs;

namespace Korvane.Content.City;

/// <summary>What the city pastes, lights up and sprays on its walls.</summary>
internal static class Posters
{
    /// <summary>How many times wider than high they are.</summary>
    public const float BillAspect = 0.72f, BoardAspect = 2, TagAspect = 2.4f;

    private static readonly Color Cream = Color.FromHex("FFF4DC"), Ink = Color.FromHex("24222E");

    /// <summary>
    /// Twelve entries fill the grid of 4 by 3. A thirteenth would wrap round and paint over the
    /// first.
    /// </summary>
    private static readonly (Motif Motif, string Paint, string English, string Russian)[] Bills =
    [
        (Bowl, "2F7F83", "Soup", "Суп"), (Guitar, "7A3A6E", "Live", "Концерт"), (Tomcat, "D9A441", "Lost", "Ищем кота"), (Boat, "3F6FA8", "Regatta", "Регата"),
        (Record, "E0604A", "Dance", "Танцы"), (Gull, "C8483A", "Wanted", "Розыск"), (Vase, "3F6B55", "Museum", "Музей"), (Bear, "4F9AB8", "Circus", "Цирк"),
        (Books, "27456B", "Fair", "Ярмарка"), (Bicycle, "E8B84C", "Race", "Гонка"), (Globe, "5A3A5E", "Lecture", "Лекция"), (Flowers, "2F5D62", "Sunday", "Выходной"),
    ];

    /// <summary>
    /// Eight entries for 2 columns and 4 rows.
    /// </summary>
    private static readonly (Motif Motif, string Paint, string Word, string Line, string Russian)[] Boards =
    [
        (Bowl, "C8483A", "Soup", "Ends every quarrel", "Суп мирит всех"), (Orange, "2F7F83", "Juice", "From your own street", "С вашей улицы"),
        (Gull, "3F64A0", "Channel Gull", "We saw it first", "Канал «Чайка»"), (WallClock, "5A3A6E", "On time", "Give or take 4 minutes", "Почти вовремя"),
        (Cup, "8A4A30", "Coffee", "For both your jobs", "На обе работы"), (Boat, "2F94B4", "Ferry", "Mind your bag", "Берегите сумку"),
        (Loaf, "3F6B55", "Bread", "If you were wrong", "Если вы неправы"), (Fish, "27456B", "Sardines", "Always in company", "Всегда в компании"),
    ];

    /// <summary>
    /// Eight entries as well. The order also decides colours, since each word borrows the paint of
    /// the one three places on for its outer rim.
    /// </summary>
    private static readonly (string Word, string Paint)[] Tags =
        [("Soup", "FF7FB0"), ("Чайка", "5FE0D0"), ("Tram 7", "FFD050"), ("Жди", "8FB8FF"), ("Late", "A8E068"), ("Уха", "FF9050"), ("No 3", "F6F1E6"), ("Привет", "D098FF")];

    /// <summary>
    /// Bill 5 is column 1, row 1: from 0.25 to 0.5 across and from a third to two thirds up, less
    /// the rim. Numbers from 12 on start again at the first cell.
    /// </summary>
    public static Easel.Cell Bill(int number) => Easel.Cell.Of(number, 4, 3).Inner;
    public static Easel.Cell Board(int number) => Easel.Cell.Of(number, 2, 4).Inner;
    public static Easel.Cell Tag(int number) => Easel.Cell.Of(number, 2, 4).Inner;

    public static Material CreateBills()
    {
        var easel = new Easel("Bills", Tile.Size, Cream);
        foreach (var (i, (motif, paint, english, russian)) in Bills.Index())
        {
            var ground = Color.FromHex(paint);
            // The sheet's cream shows as a border around the box. The paler disc spans 0.19 to
            // 0.75 in height, which leaves room for the words above and below it.
            easel.Frame(Easel.Cell.Of(i, 4, 3), BillAspect, 1).Box(ground, 0.035f, 0.03f, BillAspect - 0.035f, 0.97f).Oval(Color.Lerp(ground, Cream, 0.3f), 0.36f, 0.47f, 0.28f, 0.28f);
            easel.Draw(motif, motif.ColorOf(0), 0.36f, 0.26f, 0.46f).Text(Cream, english, 0.36f, 0.8f, 0.12f, 0.6f, 0.24f).Text(Cream, russian, 0.36f, 0.08f, 0.08f, 0.6f, 0.22f);
        }

        return new("Bills") { BaseMap = easel.Picture, Emission = Color.White * 0.4f, Smoothness = 0.2f };
    }

    public static Material CreateBoards()
    {
        var easel = new Easel("Billboards", Tile.Size, Cream);
        foreach (var (i, (motif, paint, word, line, russian)) in Boards.Index())
        {
            var ground = Color.FromHex(paint);
            // The disc ends at 0.81. The words have 1.06 around 1.38, from 0.85 to 1.91, so they
            // touch neither it nor the border.
            easel.Frame(Easel.Cell.Of(i, 2, 4), BoardAspect, 1).Box(ground, 0.04f, 0.04f, 1.96f, 0.96f).Oval(Color.Lerp(ground, Cream, 0.3f), 0.44f, 0.5f, 0.37f, 0.37f);
            easel.Draw(motif, motif.ColorOf(0), 0.44f, 0.22f, 0.6f).Text(Cream, word, 1.38f, 0.6f, 0.24f, 1.06f, 0.24f);
            easel.Text(Cream, line, 1.38f, 0.38f, 0.09f, 1.06f, 0.22f).Text(Color.FromHex("FFD890"), russian, 1.38f, 0.18f, 0.09f, 1.06f, 0.22f);
        }

        return SignSheets.Lit(easel);
    }

    public static Material CreateTags()
    {
        // A ground without alpha leaves just the strokes to be seen.
        var easel = new Easel("Graffiti", Tile.Size, Ink.WithAlpha(0));
        foreach (var (i, (word, paint)) in Tags.Index())
        {
            easel.Frame(Easel.Cell.Of(i, 2, 4), TagAspect, 1);
            // Words of up to four letters get the full 0.5; six letters get 2.05 / 6, about 0.34,
            // to stay within the frame.
            var (size, chance) = (Math.Min(0.5f, 2.05f / word.Length), new Chance(i, 19));
            // From the broadest stroke to the thinnest, so each pass leaves a rim of the one
            // before. The whole word is done in each pass; letter by letter, a rim would cover the
            // finished neighbour.
            foreach (var (color, weight) in (ReadOnlySpan<(Color, float)>)[(Color.FromHex(Tags[(i + 3) % Tags.Length].Paint), 0.85f), (Ink, 0.6f), (Color.FromHex(paint), 0.36f)])
            {
                // Each pass must begin with the same jumps, or the three layers of a letter would
                // drift apart.
                var jumps = chance;
                // Letters are set one at a time around 1.2, the middle of the frame. The first of
                // four at size 0.5 stands at 1.2 - 1.5 * 0.46 = 0.51. A room of 9 keeps Text from
                // shrinking them.
                for (var letter = 0; letter < word.Length; letter++)
                    easel.Text(color, word[letter..(letter + 1)], 1.2f + (letter - (word.Length - 1) / 2f) * size * 0.92f, 0.5f - size / 2 + jumps.Range(-0.08f, 0.08f), size * jumps.Range(0.9f, 1.1f), 9, weight);
            }
        }

        return SignSheets.Cut(easel, sway: 0);
    }
}
