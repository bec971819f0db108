using Korvane.Game.UI.Design;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.KeyHints;

/// <summary>What can be done on the left, its keys on the right.</summary>
public sealed class KeyList : Column
{
    private readonly Dictionary<KeyHint, Row> _rows = [];
    private readonly Label _title;

    public KeyList(string titleKey, IEnumerable<KeyHint> hints) : base(gap: 7)
    {
        Add(_title = new Label(titleKey, TextRole.Strong) { Color = Palette.Accent });
        foreach (var hint in hints)
        {
            var row = new Row(gap: 4) { new Label(hint.TextKey) { Size = 13, Grow = 1 }, new Spacer(10) };
            row.Add(hint.Actions.Select(static action => new KeyName(action) { TakesRoomWithoutKey = false }));
            Add(_rows[hint] = row);
        }

        Object.Add(new DeviceWatch(HideWithoutKey));
    }

    /// <summary>The player knows it now, so it steps back.</summary>
    public void Tick(KeyHint hint) => _rows[hint].FadeTo(0.3f, 0.4f);

    /// <summary>A gamepad has fewer keys, and one of its own; the ring of actions does the rest.</summary>
    private void HideWithoutKey(InputSystem input)
    {
        foreach (var (hint, row) in _rows)
            row.Visible = input.State.Device == InputDevice.Touch || hint.Actions.Any(action => KeyName.FindKey(input, action) is not null);
        _title.Visible = _rows.Values.Any(static row => row.Visible);
    }
}
