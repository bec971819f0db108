/*
 * Builds a window listing 2,000 generated people over the avenue backdrop, with a search field
 * that narrows them. The list holds no people itself: its rows ask for an index and read the
 * current array in _found. Searching replaces that array and then the list's count, so the two
 * must change together.
 */
using Quillon.Interface;

namespace Korvane.Content.Interface.Gallery;

/// <summary>Two thousand people, made of shared pieces only. Copy its shape for whatever lists somebody.</summary>
internal sealed class MembersScreen : Canvas
{
    private static readonly string[] First = ["Nina", "Omar", "Elsa", "Marco", "Ada", "Ivo", "Zoya"];
    private static readonly string[] Last = ["Ash", "Hill", "Wren", "Bell", "Lark", "Vale", "Moss", "Quill", "Reed"];
    /// <summary>
    /// Seven first and nine last names pair up afresh until index 63, and the number keeps names
    /// unique: index 9 gives "Elsa Ash 10".
    /// </summary>
    private static readonly string[] People = [.. Enumerable.Range(0, 2_000).Select(i => $"{First[i % First.Length]} {Last[i % Last.Length]} {i + 1}")];

    private readonly ListView<PersonRow> _list;
    private readonly EmptyNote _nobody = new(MaterialIconKind.AccountSearch, "_galleryNothing") { Visible = false };
    private string[] _found = People;

    private MembersScreen()
    {
        FreesCursor = true;
        _list = new ListView<PersonRow>(
            () => new PersonRow("", "", new Button(Icons.Get(MaterialIconKind.Phone)), new Button(Icons.Get(MaterialIconKind.MessageOutline))),
            (row, index) => row.Show(_found[index], "_galleryFriend"), PersonRow.RowHeight, gap: 6) { Count = People.Length, FadeEdges = 12 };
        Add(new Window("_galleryPeople", () => Visible = false, beside: new SearchField("_galleryFindPerson", Find))
        {
            new Panel { _list.At(Place.Fill()), _nobody }.Growing(),
        }.Sized(640, 600));
    }

    public static Canvas Build() => new Canvas { Gallery.World(Backdrops.Avenue), new MembersScreen() };

    private void Find(string text)
    {
        // An empty text is contained in every name, so clearing the field brings everybody back.
        // The array is replaced before Count, so rows drawn for the new count never index the old
        // one.
        _found = [.. People.Where(name => name.Contains(text, StringComparison.CurrentCultureIgnoreCase))];
        (_list.Count, _nobody.Visible) = (_found.Length, _found.Length == 0);
    }
}
