using Korvane.Game.UI.AdminPanel.Cells;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Tabs;

/// <summary>A line for commands, with what could follow what is typed, and the lines that were sent.</summary>
public sealed class AdminConsolePageView : AdminTabPageView
{
    private const int MaxHints = 5, MaxHistory = 50;

    private readonly TextInput _input = new("_adminConsoleHint") { UntypedKey = PanelKey, KeepsFocus = true };
    private readonly Column _tips = new(gap: 6);
    private readonly List<string> _history = []; // the oldest comes first
    private int _place; // in the history; its end stands for the line that isn't sent yet
    private string _draft = "";

    public AdminConsolePageView()
    {
        _input.Changed += text => InputChanged?.Invoke(text);
        _input.Submitted += text =>
        {
            Remember(text.Trim());
            CommandSubmitted?.Invoke(text);
        };
        Add(new Row(gap: 10)
        {
            _input.Growing(),
            new Button(Icons.Get(MaterialIconKind.HelpCircleOutline), () => HelpRequested?.Invoke(), Tone.Quiet),
        });
        Add(new ScrollView { _tips }.Growing());
    }

    public event Action<string>? InputChanged;
    public event Action<string>? CommandSubmitted;

    /// <summary>The name of a command.</summary>
    public event Action<string>? TipSelected;

    public event Action? HelpRequested;

    public string Input => _input.Text;
    public bool IsInputFocused => _input.HasFocus;

    protected override TextInput AutoFocusInput => _input;

    /// <summary>The player goes on typing behind it.</summary>
    public void SetInput(string text)
    {
        _input.SetSilently(text);
        _input.Focus();
        _input.MoveCaretToEnd();
    }

    public void ShowTips(IReadOnlyList<ConsoleTipData> tips, int most = MaxHints)
    {
        ClearTips();
        foreach (var tip in tips.Take(most))
            _tips.Add(new ConsoleTipCell(tip, command => TipSelected?.Invoke(command)));
    }

    public void ClearTips() => _tips.Object.DestroyChildren();

    public void HistoryPrevious() => Walk(-1);

    public void HistoryNext() => Walk(1);

    protected override void OnOpened()
    {
        base.OnOpened();
        ClearTips();
    }

    private void Remember(string line)
    {
        if (line.Length > 0 && (_history.Count == 0 || _history[^1] != line))
            _history.Add(line);
        if (_history.Count > MaxHistory)
            _history.RemoveAt(0);
        (_draft, _place) = ("", _history.Count);
    }

    private void Walk(int step)
    {
        if (!IsInputFocused || _history.Count == 0)
            return;

        if (step < 0 && _place == _history.Count)
            _draft = Input;
        var place = Math.Clamp(_place + step, 0, _history.Count);
        if (place == _place)
            return;

        _place = place;
        SetInput(place == _history.Count ? _draft : _history[place]);
        ClearTips();
    }

    /// <param name="Command">As it was found: the word itself or another name for it.</param>
    public readonly record struct ConsoleTipData(string Command, string Usage, string Description);
}
