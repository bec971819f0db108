/*
 * Two pieces from which QuestsView builds the journal: a button for a story in the list, and a
 * step within a part of that story. The button is built once and then only changes its look
 * through IsCurrent. A step fixes its state in the constructor: an active one can also show a
 * description and the key for its action, while any other gets just its number and name, struck
 * through in OnStarted.
 */
using Korvane.Game.Meta.Quest;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Text;

namespace Korvane.Game.UI.Quests;

/// <summary>A story in the journal's list.</summary>
public sealed class QuestElement : Button
{
    private static readonly ButtonLook Plain = new KorvaneTheme().For(Tone.Quiet);
    /// <summary>
    /// Hover is replaced as well, or the mark would give way to the plain look under the pointer.
    /// </summary>
    private static readonly ButtonLook Marked = Plain with { Normal = Surfaces.CardChosen, Hover = Surfaces.CardChosen };

    public QuestElement(Quest quest, long target, Action onClick) : base(onClick: onClick, tone: Tone.Quiet)
    {
        (Height, Justify) = (52, Justify.Start);
        Add(Pieces.Badge(quest.Icon, quest.Color, 34, 9));
        Add(new Label { Role = TextRole.Strong, MaxLines = 2, Wraps = true, Grow = 1 }.Show(quest.NameLocalizeKey, target));
    }

    /// <summary>Its way stands beside the list.</summary>
    public bool IsCurrent
    {
        set => Look = value ? Marked : Plain;
    }
}

/// <summary>A step of the journal. Those that are done are struck through.</summary>
public sealed class QuestStepElement : Column
{
    private readonly Label _name;
    private readonly bool _isActive;

    public QuestStepElement(int number, Quest step, long target, bool isActive) : base(gap: 2)
    {
        var color = isActive ? Palette.Ink : Palette.Faint;
        (_isActive, _name) = (isActive, new Label { Color = color, Wraps = true, Grow = 1 }.Show(step.NameLocalizeKey, target));
        Add(new Row(gap: 8, items: Align.Start) { new Label { Text = $"{number}.", Color = color }, _name });
        // A description with the same key as the name would only repeat the text above it.
        if (isActive && step.DescriptionLocalizeKey.Length > 0 && step.DescriptionLocalizeKey != step.NameLocalizeKey)
            Add(new Row { new Spacer(24), new Label { Size = 13, Color = Palette.Dim, Wraps = true, Grow = 1 }.Show(step.DescriptionLocalizeKey, target) });
        if (isActive && step.KeyAction is { } action)
            Add(new Row { new Spacer(24), new KeyName(action) { Otherwise = "Shared/RadialMenu" } });
    }

    protected override void OnStarted()
    {
        // Works on the text the label holds by now, not on its key. Escaping keeps characters of
        // the name from being read as tags.
        if (!_isActive)
            (_name.UsesMarkup, _name.Text) = (true, $"<s>{Markup.Escape(_name.Text)}</s>");
    }
}
