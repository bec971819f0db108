/*
 * The common frame of sample pages: a heading with an echo line, and a scrolling grid. Derived
 * pages fill it through AddCard and report through Hear.
 */
using Quillon.Interface;

namespace Korvane.Content.Interface.Gallery;

/// <summary>A page of samples: a title, cards in columns, and a line that says what was last heard.</summary>
internal class Sheet : Canvas
{
    private readonly Label _heard = new Label("_galleryNothingHeard", TextRole.Caption) { TextAlign = 1 }.Named(Gallery.Echo);
    private readonly Grid _cards;
    private int _count;

    public Sheet(string titleKey, int columns)
    {
        FreesCursor = true;
        Add(Gallery.Wall());
        Add(new Column(gap: 16)
        {
            new Row(gap: 16, padding: new Edges(0, 0, 48, 0)) { new Label(titleKey, TextRole.Heading), _heard.Growing() },
            new ScrollView { new Column { (_cards = new Grid(columns, gap: 14)) } }.Growing(),
        }.At(Place.Fill(new Edges(Pieces.Edge, 20))));
    }

    protected void AddCard(string titleKey, params Widget[] samples) =>
        _cards.Add(new Column(gap: 12, padding: 16) { new Label(titleKey, TextRole.Caption), samples }.Painted(Surfaces.Card));

    /// <summary>
    /// The running number makes a repeated message visible as a new one.
    /// </summary>
    protected void Hear(object what) => _heard.SetKey("_galleryHeard", ++_count, what);
}
