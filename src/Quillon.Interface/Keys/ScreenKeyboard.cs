/*
 * Draws rows of keys and turns a gamepad's presses into text and key presses for the typing
 * target. Fill builds the rows once the canvas is enabled, and Press needs them. Press then moves
 * the mark or hands a sign to Use, which writes to the target or has Change rebuild the rows. The
 * mark is a row and column in those rows, not a focus.
 */
using System.Numerics;
using Quillon.Input;
using Quillon.Interface.Drawing;

namespace Quillon.Interface.Keys;

/// <summary>Lets a gamepad type. The field keeps the focus meanwhile, so the keyboard has a mark of its own.</summary>
internal sealed class ScreenKeyboard : Canvas
{
    private const float KeySize = 42, Gap = 5, Margin = 20;
    private const string Shift = "⇧", Erase = "⌫", Done = "⏎", Blank = " ";

    /// <summary>
    /// One key leads round them in this order. Each name needs more than one character, as Use
    /// tells it from a sign by that, and each has four rows, so the mark's row outlasts a change.
    /// </summary>
    private static readonly (string Name, string[] Rows)[] Alphabets =
    [
        ("abc", ["1234567890-", "qwertyuiop_", "asdfghjkl'@", "zxcvbnm,.?!"]),
        ("абв", ["1234567890ё-", "йцукенгшщзхъ", "фывапролджэ?", "ячсмитьбю,.!"]),
        ("#+=", ["1234567890-", "!?@#$%^&*+=", "()[]{}<>/\\|", ".,:;'\"`~_№₽"]),
    ];

    private static readonly string[] Digits = ["1234567890"];

    private readonly ITypingTarget _target;
    private readonly Column _board = new(Gap, padding: 12);
    private readonly List<Key[]> _rows = [];
    private int _alphabet, _row, _column;
    private bool _isShifted;

    /// <summary>
    /// KeyRouter.FindScreen passes over a canvas that doesn't block the pointer, so this one takes
    /// no keys from the screen of the field. The mark starts on the first letter, below the digits.
    /// </summary>
    public ScreenKeyboard(ITypingTarget target)
    {
        (_target, Order, BlocksPointer) = (target, 80, false);
        _row = target.TakesOnlyNumbers ? 0 : 1;
        Add(_board);
    }

    private Key Marked => _rows[_row][_column];

    /// <summary>False when the player has finished.</summary>
    public bool Press(string key)
    {
        switch (key)
        {
            case "left" or "right":
                // Adding the length keeps the remainder from going below zero: left from 0 of 11
                // gives 10.
                Mark(_row, (_column + (key == "left" ? -1 : 1) + _rows[_row].Length) % _rows[_row].Length);
                return true;
            case "up" or "down":
                var row = (_row + (key == "up" ? -1 : 1) + _rows.Count) % _rows.Count;
                // Goes by the middle of the key, as rows differ in length: from 10 of 11 to a row
                // of five it is 10.5 / 11 * 5 = 4.77, so 4.
                Mark(row, (int)((_column + 0.5f) / _rows[_row].Length * _rows[row].Length));
                return true;
            default:
                return key switch
                {
                    "enter" => Use(Marked.Sign),
                    GamepadKeys.Carry => Use(Erase),
                    GamepadKeys.Blank => Use(Blank),
                    GamepadKeys.Finish => Use(Done),
                    _ => key != "escape",
                };
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Y grows upwards: on a screen 1000 high, a field centred at 300 is below 420 and sends
        // the board to the top, away from it.
        var isFieldLow = _target.TypingArea.Center.Y < Interface.ScreenSize.Y * 0.42f;
        (_board.Place, _board.Surface) = (isFieldLow ? Place.Top(Margin) : Place.Bottom(Margin), Theme.Popup);
        Fill();
    }

    private bool Use(string sign)
    {
        if (sign == Done)
            _target.OnKey("enter", KeyModifiers.Control); // also ends a text of several lines
        else if (sign == Erase)
            _target.OnKey("backspace", default);
        else if (sign == Shift)
            Change(_alphabet, !_isShifted);
        else if (sign.Length > 1)
            Change((_alphabet + 1) % Alphabets.Length, false);
        else
            Type(sign);
        return sign != Done;
    }

    /// <summary>
    /// Shift lasts for one sign, a blank included; erasing leaves it on.
    /// </summary>
    private void Type(string sign)
    {
        _target.OnText(sign);
        if (_isShifted)
            Change(_alphabet, false);
    }

    private void Change(int alphabet, bool isShifted)
    {
        (_alphabet, _isShifted) = (alphabet, isShifted);
        Fill();
    }

    private void Fill()
    {
        _board.Object.DestroyChildren();
        _rows.Clear();
        foreach (var signs in _target.TakesOnlyNumbers ? Digits : Alphabets[_alphabet].Rows)
            AddRow((_isShifted ? signs.ToUpperInvariant() : signs).Select(sign => sign.ToString()));
        AddRow(_target.TakesOnlyNumbers
            ? ["-", ".", Erase, Done]
            : [Shift, Alphabets[(_alphabet + 1) % Alphabets.Length].Name, Blank, Erase, Done]);
        _column = Math.Min(_column, _rows[_row].Length - 1);
        Marked.IsMarked = true;
    }

    private void AddRow(IEnumerable<string> signs)
    {
        // An array, so that the keys marked through _rows are those on the board; a lazy sequence
        // would make new ones for each reader.
        Key[] keys = [.. signs.Select(sign => new Key(sign))];
        _rows.Add(keys);
        _board.Add(new Row(Gap) { keys });
    }

    private void Mark(int row, int column)
    {
        // Before the fields change, since Marked finds the key by them.
        Marked.IsMarked = false;
        (_row, _column) = (row, column);
        Marked.IsMarked = true;
    }

    private sealed class Key : Label
    {
        public Key(string sign)
        {
            Sign = sign;
            (Text, Role, Size, TextAlign) = (sign == Blank ? "␣" : sign, TextRole.Strong, 16, 0.5f);
            (MinWidth, Height, Grow) = (KeySize, KeySize, sign == Blank ? 3 : 1);
        }

        /// <summary>
        /// What Use gets; the label differs for a blank.
        /// </summary>
        public string Sign { get; }

        public bool IsMarked
        {
            get;
            set
            {
                Set(ref field, value);
                Color = value ? Theme.OnAccent : null;
            }
        }

        protected override Vector2 OnMeasure(float room) => new(KeySize);

        protected override void OnPaint(DrawList list)
        {
            list.Box(Rect.Local, IsMarked ? Theme.Accent : Theme.Track, 9);
            base.OnPaint(list);
        }
    }
}
