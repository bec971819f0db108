using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.Hints;

/// <summary>A form: fields and the button that goes on. Enter goes to the next field, and from the last one on.</summary>
public sealed class InputViewItem : Column
{
    public InputViewItem(string nextKey, params InputFieldItem[] fields) : base(gap: 16)
    {
        InputFieldItems = fields;
        Add(fields);
        Add(new Spacer(4));
        Add(Next = MenuPieces.Next(nextKey, () => ClickNextStep?.Invoke()));
        for (var i = 0; i < fields.Length; i++)
        {
            var next = i + 1 < fields.Length ? fields[i + 1].InputField : null;
            fields[i].InputField.Submitted += _ =>
            {
                if (next is null)
                    ClickNextStep?.Invoke();
                else
                    next.Focus();
            };
        }
    }

    public event Action? ClickNextStep;
    public event Action? ClickClose;

    public IReadOnlyList<InputFieldItem> InputFieldItems { get; }

    public Button Next { get; }

    /// <summary>Offers a way out below the form, which Escape takes too.</summary>
    public Button AddCloseButton(string key)
    {
        var close = MenuPieces.Link(key, () => ClickClose?.Invoke(), "escape");
        Add(close);
        return close;
    }

    public InputFieldItem GetInputFieldItemByType(EInputFieldItemType type) =>
        InputFieldItems.First(field => field.InputFieldItemType == type);

    public string TextOf(EInputFieldItemType type) => GetInputFieldItemByType(type).Text;

    /// <summary>The player can type at once.</summary>
    public void Focus() => InputFieldItems[0].InputField.Focus();

    /// <summary>After a refusal: where something is wrong, or else in the last field.</summary>
    public void Correct() => (InputFieldItems.FirstOrDefault(static field => field.IsInvalid) ?? InputFieldItems[^1]).Correct();

    public void Clear()
    {
        foreach (var field in InputFieldItems)
            field.Clear();
    }
}
