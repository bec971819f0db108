/*
 * Keeps the name and the time of the current call up to date in all the views added to it. Changes
 * of the call state start and stop one counting loop, which serves all views together. The loop
 * also ends when the last view is removed or on Dispose.
 */
using System.Globalization;

namespace Korvane.Game.Meta.Phone.Services;

public sealed class CallViewUpdater : ICallViewUpdater, IDisposable
{
    private const string Waiting = "...";

    private readonly IContactsService _contacts;
    private readonly ICallService _calls;
    private readonly Host _host;
    /// <summary>
    /// A view must not add or remove one from within SetTime or SetName, since List.ForEach throws
    /// if the list changes meanwhile.
    /// </summary>
    private readonly List<ICallView> _callViews = [];
    private CancellationTokenSource? _counting; // null while no time runs

    public CallViewUpdater(IContactsService contacts, ICallService calls, Host host)
    {
        (_contacts, _calls, _host) = (contacts, calls, host);
        calls.StateChanged += OnStateChanged;
    }

    public void AddView(ICallView view)
    {
        _callViews.Add(view);
        SetTargetData();
    }

    public void RemoveView(ICallView view)
    {
        _callViews.Remove(view);
        // Nothing is lost by stopping, as the time is worked out from StartTime when AddView
        // starts the loop again.
        if (_callViews.Count == 0)
            StopCounting();
    }

    public void Dispose()
    {
        _calls.StateChanged -= OnStateChanged;
        StopCounting();
    }

    /// <summary>Such as 1:05. The minutes go on beyond 59.</summary>
    public static string GetFormattedTime(TimeSpan elapsed) =>
        string.Create(CultureInfo.InvariantCulture, $"{(int)elapsed.TotalMinutes}:{elapsed.Seconds:D2}");

    private void SetTargetData()
    {
        if (_calls.CallState is ECallState.Requesting or ECallState.Requested)
            _callViews.ForEach(static view => view.SetTime(Waiting));
        else if (_calls.CallState == ECallState.Active)
            StartCounting();
        var name = _contacts.GetOrCreateContact(_calls.Target).Name;
        _callViews.ForEach(view => view.SetName(name));
    }

    private void OnStateChanged(ECallState state)
    {
        switch (state)
        {
            case ECallState.Active:
                // The name was set when the call was dialled or began to ring. CallService sets
                // StartTime before it reports Active, so the count begins at about 0:00.
                StartCounting();
                break;
            case ECallState.Requesting or ECallState.Requested:
                // Has to come first, or a loop still running could write over the waiting dots.
                StopCounting();
                SetTargetData(); // the same screen may show the next call
                break;
            default:
                StopCounting();
                break;
        }
    }

    private void StartCounting()
    {
        // Ends the loop before, as AddView may come here in the middle of a call and two loops
        // would write side by side.
        StopCounting();
        _counting = new CancellationTokenSource();
        CountAsync(_counting.Token).Forget();
    }

    private void StopCounting()
    {
        _counting?.Cancel();
        _counting?.Dispose();
        _counting = null;
    }

    private async Task CountAsync(CancellationToken token)
    {
        // The first time is shown without a delay, and a cancelled delay ends the loop. Each round
        // measures from StartTime instead of adding up, so late rounds cause no drift: 65 seconds
        // give 1:05, and 3725 give 62:05.
        do
        {
            var time = GetFormattedTime(_host.Time.UtcNow - _calls.StartTime);
            _callViews.ForEach(view => view.SetTime(time));
        }
        while (await _host.Tasks.Delay(1, token).Quietly());
    }
}
