/*
 * Lists the rules of an exam in a scrolling column above two buttons, one to put the exam off and
 * one to begin. The constructor builds the frame once, and Show fills the column, while both
 * buttons only call the callbacks they were given.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.Meta.WrittenExam.UI;

/// <summary>What one should know before the first question.</summary>
internal sealed class ExamRulesPage : Column
{
    private const float PageHeight = 240;

    private readonly Column _articles = new(gap: 14, padding: new Edges(0, 4, 16, 4));

    public ExamRulesPage(Action begin, Action leave) : base(gap: 18)
    {
        Add(new Label("_examRules", TextRole.Caption));
        Add(new ScrollView { _articles }.Sized(height: PageHeight));
        Add(new Row(gap: 12)
        {
            new Button("_examLater", leave, tone: Tone.Quiet) { Shortcut = "escape" },
            new Spacer { Grow = 1 },
            new Button("_examBegin", begin, tone: Tone.Accent) { Shortcut = "enter" },
        });
    }

    public void Show(IReadOnlyList<string> articles)
    {
        // Without this, a second call would add its articles below those of the exam shown before.
        _articles.Object.DestroyChildren();
        for (var i = 0; i < articles.Count; i++)
        {
            _articles.Add(new Row(gap: 14, items: Align.Start)
            {
                Pieces.Literal($"{i + 1}", TextRole.Strong).Also(static number => (number.Color, number.Width) = (Palette.Accent, 18)),
                new Label(articles[i]) { Wraps = true, Grow = 1 },
            });
        }
    }
}
