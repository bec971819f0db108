/*
 * Shows a place in a list, such as "3 / 8", between two arrows. An arrow only reports the wanted
 * index through Changed; the number moves when the owner calls Fill with it.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.CreationRoom;

/// <summary>Goes through a list that is seen on the person, not on the screen.</summary>
public sealed class ChoiceStepper : Row
{
    private readonly Label _place = new() { Role = TextRole.Number, Color = Palette.Dim, Width = 56, TextAlign = 0.5f };
    private int _count = 1;
    private int _index;

    public ChoiceStepper(string key) : base(gap: 4)
    {
        Add(new Label(key) { Grow = 1 });
        Add(new Button(Icons.Get(MaterialIconKind.ChevronLeft), () => Step(-1), Tone.Quiet));
        Add(_place);
        Add(new Button(Icons.Get(MaterialIconKind.ChevronRight), () => Step(1), Tone.Quiet));
    }

    public event Action<int>? Changed;

    public void Fill(int count, int index)
    {
        (_count, _index) = (count, index);
        _place.Text = $"{index + 1} / {count}";
    }

    /// <summary>
    /// Adding the count keeps the remainder from falling below zero: of 5 entries, back from 0
    /// gives 4, and on from 4 gives 10 % 5 = 0. The count must not be 0.
    /// </summary>
    private void Step(int direction) => Changed?.Invoke((_index + direction + _count) % _count);
}
