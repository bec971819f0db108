/*
 * Puts a caption and the holder's name at the end of a row; Show replaces the name, which is plain
 * text and not a key.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Docs;

/// <summary>The holder's name once more, in ink.</summary>
internal sealed class Signature : Row
{
    private readonly Label _name = new() { Role = TextRole.Strong, Size = 19, Color = Palette.Info, MaxLines = 1 };

    public Signature() : base(gap: 12, padding: new Edges(22, 0), justify: Justify.End)
    {
        Add(new Label("_docsSignature", TextRole.Caption));
        Add(_name);
    }

    public void Show(string name) => _name.Text = name;
}
