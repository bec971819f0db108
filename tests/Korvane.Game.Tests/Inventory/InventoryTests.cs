/*
 * Tests the Inventory class with short texts: Pack and Read turn "soup 3, -, pistol" into cells,
 * and Show writes them back as "1x3, -, 20x1", so a case compares text with text. Many cases check
 * both the result code and the cells, because a refused operation must change nothing. Weights,
 * ids and limits come from TestItems. The last test plays random operations on two bags and
 * compares the totals.
 */
using Korvane.Game.Core.Inventory;
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;
using static Korvane.Game.Tests.Inventory.TestItems;
using Bag = Korvane.Game.Core.Inventory.Inventory;

namespace Korvane.Game.Tests.Inventory;

public sealed class InventoryTests
{
    /// <summary>
    /// One catalogue can serve all bags here, because it is only read.
    /// </summary>
    private static readonly TestItems Items = new();

    /// <param name="things">"soup 3, -, pistol": a cell each; "@5" is the owner.</param>
    private static Bag Pack(string things, int cells = 6, float limit = 50, uint? owner = null)
    {
        var data = InventoryCreateUtils.CreateData(cells, limit);
        var bag = new Bag(data, Items, owner);
        foreach (var (i, thing) in things.Split(", ", StringSplitOptions.RemoveEmptyEntries).Index())
        {
            // A dash leaves its cell empty but still uses up the index, so "-, pistol" puts the
            // pistol into cell 1.
            if (thing != "-")
                bag.AddItem(i, Read(thing));
        }

        return bag;
    }

    private static ItemData Read(string thing)
    {
        var words = thing.Split(' ', '@');
        var id = words[0] switch
        {
            "soup" => Soup, "brick" => Brick, "scarce" => Scarce, "air" => Air, "rounds" => Rounds, "pistol" => Pistol, "rod" => Rod,
            "shirt" => Shirt, "wig" => Wig, "vest" => Vest, _ => Unknown,
        };
        return Of(id, words.Length > 1 && words[1] != "" ? uint.Parse(words[1]) : 1, thing.Contains('@') ? uint.Parse(thing.Split('@')[1]) : null);
    }

    /// <summary>
    /// Empty cells at the end are trimmed together with their commas, so "1x3, -, -" is shown as
    /// "1x3" and an empty bag as an empty text. Gaps before the last thing stay visible.
    /// </summary>
    private static string Show(IInventory bag) => string.Join(", ", bag.Data.Cells!.Select(static cell =>
        cell.IsEmpty ? "-" : $"{cell.Id}x{cell.Count}{(cell.OwnerId is { } owner ? $"@{owner}" : "")}")).TrimEnd('-', ',', ' ');

    /// <summary>
    /// The bag belongs to owner 5 and carries 10. Ten soups weigh exactly that, so one more is
    /// refused; scarce things stop at their MaxCount of 10. Four bricks take all the cells, so even
    /// weightless air finds no place. 4294967295 is the largest uint, which one more would wrap to
    /// 0.
    /// </summary>
    [Theory]
    [InlineData("soup 4", "soup 2", Success, "1x6", Label = "joins its kind")]
    [InlineData("soup 4@5", "soup 2", Success, "1x4@5, 1x2", Label = "somebody's own soup stays apart")]
    [InlineData("soup 4", "soup 2@6", PersonalItem, "1x4", Label = "another's own soup stays out")]
    [InlineData("brick", "brick", Success, "2x1, 2x1", Label = "bricks don't stack")]
    [InlineData("soup 10", "soup", NoSpace, "1x10", Label = "too heavy")]
    [InlineData("scarce 10", "scarce", NoSpace, "3x10", Label = "enough of those")]
    [InlineData("scarce 8, scarce 10@5", "scarce", Success, "3x9, 3x10@5", Label = "only the first cell counts")]
    [InlineData("brick, brick, brick, brick", "air", NoSpace, "2x1, 2x1, 2x1, 2x1", Label = "no cell left")]
    [InlineData("air 4294967295", "air", NoSpace, "4x4294967295", Label = "a stack never begins anew")]
    [InlineData("", "nothing", ItemNotFound, "", Label = "no such item")]
    public void What_is_added_finds_its_place(string bag, string thing, EInventoryChangeResult expected, string after)
    {
        var packed = Pack(bag, cells: 4, limit: 10, owner: 5);
        Assert.Equal(expected, packed.TryAddItem(Read(thing)));
        Assert.Equal(after, Show(packed));
    }

    /// <summary>
    /// The excess is rounded up to whole kilograms. Four bricks weigh 8, so three soups are 1 too
    /// many; with five scarce things it is 8.5 + 2 = 10.5, and the half also counts as 1.
    /// </summary>
    [Theory]
    [InlineData("brick 4", "soup 2", 0, Label = "it fits")]
    [InlineData("brick 4", "soup 3", 1)]
    [InlineData("brick 4, scarce 5", "soup 2", 1, Label = "half a kilogram too much is one that has to go")]
    public void What_is_too_heavy_tells_how_much_has_to_go(string bag, string thing, int kilograms) =>
        Assert.Equal(kilograms, Pack(bag, limit: 10).CalculateExcess(Read(thing)));

    /// <summary>
    /// The stack goes into the target cell, 3 + 4 = 7, and the source is left empty. An index
    /// outside the bag is answered with a code, not an exception.
    /// </summary>
    [Theory]
    [InlineData(0, 1, Success, "-, 1x7", Label = "joins")]
    [InlineData(1, 1, WrongOperation, "1x3, 1x4", Label = "a stack is not lost by merging it with itself")]
    [InlineData(0, 2, WrongOperation, "1x3, 1x4", Label = "nothing to join")]
    [InlineData(0, -1, InvalidIndex, "1x3, 1x4", Label = "no such cell")]
    public void Merging(int from, int to, EInventoryChangeResult expected, string after)
    {
        var bag = Pack("soup 3, soup 4");
        Assert.Equal(expected, bag.TryMergeCells(from, to));
        Assert.Equal(after, Show(bag));
    }

    /// <summary>
    /// The part split off goes to a free cell: 4 of 5 soups leave one in cell 0 and land in cell 2,
    /// behind the brick. Taking 5 or 0 is refused, since one of the two stacks would be empty.
    /// </summary>
    [Theory]
    [InlineData(4, Success, "1x1, 2x1, 1x4")]
    [InlineData(5, WrongOperation, "1x5, 2x1")]
    [InlineData(0, WrongOperation, "1x5, 2x1")]
    public void Splitting_leaves_at_least_one(uint count, EInventoryChangeResult expected, string after)
    {
        var bag = Pack("soup 5, brick");
        Assert.Equal(expected, bag.TrySplitCell(0, count));
        Assert.Equal(after, Show(bag));
    }

    /// <summary>
    /// Soups 2 and 3 become one stack of 5. Weight goes by the whole stack: soup 5, brick 2, pistol
    /// 1, rounds 0.03. By Count the brick and the pistol tie at one, and the brick with its lower
    /// id comes first although it was packed later.
    /// </summary>
    [Theory]
    [InlineData(EInventorySortType.Count, "1x5, 10x3, 2x1, 20x1")]
    [InlineData(EInventorySortType.Weight, "1x5, 2x1, 20x1, 10x3")]
    [InlineData(EInventorySortType.Category, "1x5, 10x3, 20x1, 2x1")]
    public void Sorting_joins_and_leaves_no_gaps(EInventorySortType order, string after)
    {
        var bag = Pack("soup 2, -, pistol, brick, rounds 3, soup 3");
        bag.Sort(order);
        Assert.Equal(after, Show(bag));
    }

    /// <summary>
    /// A brick weighs 2 and the limit is 11 less the given weight. For 9 it fits exactly, for
    /// 9.00005 it is too heavy by 0.00005 and still allowed, and for 9.001 the 0.001 is too much.
    /// </summary>
    [Theory]
    [InlineData(9, Success)]
    [InlineData(9.00005f, Success, Label = "rounding may add a little")]
    [InlineData(9.001f, NoSpace)]
    public void Weight(float weight, EInventoryChangeResult expected) =>
        Assert.Equal(expected, Pack("", limit: 11 - weight).TryAddItem(Of(Brick)));

    [Fact]
    public void New_things_begin_unloaded_and_unworn()
    {
        var bag = Pack("pistol, rod, wig, vest, shirt");
        // The metadata is compared as JSON text, so names and order of the properties matter. 150
        // and 40 are the Durability values that TestItems gives the rod and the vest.
        Assert.Equal(
            ["""{"Ammo":0}""", """{"Durability":150}""", """{"Color":null}""", """{"Durability":40,"MaterialIndex":0}""", """{"MaterialIndex":0}"""],
            bag.Data.Cells!.Take(5).Select(static cell => cell.Metadata.Metadata));

        var loaded = InventoryCellMetadata.Create(new WeaponAmmoCellMetadata(7));
        // Metadata that comes with a thing is kept and not replaced by that of a new one, so the
        // pistol still has its 7 rounds.
        bag.TryAddItem(5, Of(Pistol) with { Metadata = loaded });
        Assert.Equal(loaded, bag.Data.Cells![5].Metadata);
    }

    /// <summary>
    /// Cell 0 here goes to cell 0 there. The same kind joins, 3 + 2 = 5, and another kind changes
    /// places. After a refusal both bags must look as before.
    /// </summary>
    [Theory]
    [InlineData("soup 3", "-", Success, "", "1x3")]
    [InlineData("soup 3", "soup 2", Success, "", "1x5")]
    [InlineData("soup 3", "brick", Success, "2x1", "1x3", Label = "changes places with what lies there")]
    [InlineData("soup 3", "brick, soup 6", NoSpace, "1x3", "2x1, 1x6", Label = "too heavy over there")]
    [InlineData("pistol", "soup 8", NoSpace, "20x1", "1x8", Label = "what would come back is too heavy here")]
    [InlineData("-", "soup 3", ItemNotFound, "", "1x3", Label = "nothing can't be moved")]
    public void Moving_a_stack_to_another_inventory(
        string here, string there, EInventoryChangeResult expected, string hereAfter, string thereAfter)
    {
        var (from, to) = (Pack(here, limit: 9), Pack(there, limit: 10));
        Assert.Equal(expected, from.MoveToInventory(to, 0, 0));
        Assert.Equal((hereAfter, thereAfter), (Show(from), Show(to)));
    }

    /// <summary>
    /// Both lists are checked against what is there before anything moves. In the last case six air
    /// and one air are each available alone, but together they ask for 7 of 6, so requests for one
    /// kind have to be added up.
    /// </summary>
    [Theory]
    [InlineData("soup 2, brick", "air 5", Success, "4x5, 1x1", "1x2, 2x1, 4x1")]
    [InlineData("soup 4", "air 5", ItemNotFound, "1x3, 2x1", "4x6", Label = "so much soup was never there")]
    [InlineData("", "air 6, air", ItemNotFound, "1x3, 2x1", "4x6", Label = "nobody counts a thing twice")]
    public void An_exchange_happens_whole_or_not_at_all(
        string given, string received, EInventoryChangeResult expected, string hereAfter, string thereAfter)
    {
        var (here, there) = (Pack("soup 3, brick"), Pack("air 6"));
        var result = here.TryBatchExchange(there, [.. List(given)], [.. List(received)]);
        Assert.Equal(expected, result);
        Assert.Equal(Counts(hereAfter), Counts(Show(here)));
        Assert.Equal(Counts(thereAfter), Counts(Show(there)));

        static IEnumerable<ItemData> List(string things) => things.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(Read);
        // Gaps are dropped and the cells sorted, so the test doesn't prescribe where exchanged
        // things land.
        static IEnumerable<string> Counts(string shown) => shown.Split(", ").Where(static cell => cell != "-").Order();
    }

    /// <summary>
    /// The fixed seed makes a failure repeatable. Indices run from -1 to 9 while the bags have 9
    /// and 8 cells, so invalid calls are mixed in at both ends. Of the seven draws two lead to a
    /// move.
    /// </summary>
    [Fact]
    public void Nothing_is_ever_doubled_or_lost()
    {
        var random = new Random(5);
        var (bag, boot) = (Pack("soup 9, scarce 4, air 7, brick, pistol, rounds 30", 9, 24, owner: 5), Pack("soup 5@5, scarce 9, rod, shirt, air 1, vest", 8, 20));
        var before = Sum();
        for (var i = 0; i < 100_000; i++)
        {
            var (here, there) = random.Next(2) == 0 ? (bag, boot) : (boot, bag);
            var (from, to, count) = (random.Next(-1, 10), random.Next(-1, 10), (uint)random.Next(12));
            switch (random.Next(7))
            {
                case 0: here.SwapCells(from, to); break;
                case 1: here.TryMergeCells(from, to); break;
                case 2: here.TrySplitCell(from, count); break;
                case 3: here.Sort((EInventorySortType)random.Next(3)); break;
                case 4: here.TryBatchExchange(there, [Some(here)], [Some(there)]); break;
                default: here.MoveToInventory(there, from, to); break;
            }

            // Compares at each hundredth step and at the last 99, so a loss is noticed at most a
            // hundred steps after it happened.
            if (i % 100 == 0 || i > 99_900)
                Assert.Equal(before, Sum());
        }

        // Asks for between none and one more than the cell holds, so that some exchanges must be
        // refused.
        ItemData Some(Bag from)
        {
            var cell = from.Data.Cells![random.Next(from.Data.Cells.Length)];
            return cell.ToItemData() with { Count = (uint)random.Next((int)cell.Count + 2) };
        }

        // Adds up by id and owner, because somebody's own soup must not become common soup. How
        // the stacks are divided or where they lie makes no difference.
        string Sum() => string.Join(" ", bag.Data.Cells!.Concat(boot.Data.Cells!).Where(static cell => !cell.IsEmpty)
            .GroupBy(static cell => (cell.Id, cell.OwnerId)).OrderBy(static kind => kind.Key)
            .Select(static kind => $"{kind.Key}:{kind.Sum(static cell => cell.Count)}"));
    }
}
