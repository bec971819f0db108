/*
 * Plays the first visit in a display's window, sending all waits to that display and terminal
 * lines to the own world, with longer pauses for an onlooker.
 */
using Korvane.Showing;
using Korvane.Worlds;
using Quillon;

namespace Korvane.Visitors;

/// <summary>Plays in the window, slowly enough to be followed.</summary>
internal sealed class WatchedVisitor(Display display, OwnWorld world) : Visitor
{
    public override Host Host => display.Host;

    protected override double ReadingSeconds => 2;

    /// <summary>Until it is over or the window is closed.</summary>
    public void ShowFirstVisit()
    {
        // Only a cancellation ends the visit quietly; any other exception reaches the caller.
        try
        {
            new FirstVisit(this).Play();
            Console.WriteLine("The first visit is over.");
        }
        catch (OperationCanceledException)
        {
            Console.WriteLine("The first visit was broken off.");
        }
    }

    public override string Say(string line) => world.Say(line);

    public override void RunUntil(Func<bool> condition) => display.RunUntil(condition);

    protected override void Type(string text)
    {
        foreach (var letter in text)
        {
            base.Type($"{letter}");
            // Waits through RunUntil after each letter, so "abc" takes at least 0.18 seconds.
            Run(0.06);
        }
    }
}
