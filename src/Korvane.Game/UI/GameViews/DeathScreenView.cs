/*
 * Tells a downed player what happened and offers two ways on: calling an ambulance, or passing out
 * once a countdown ends. Initialize sets everything for one death and starts the countdown through
 * SetLeftTime. That stores a deadline, and Update compares it with the Countdown clock each time
 * instead of adding up deltas, so slow frames cannot make it drift. The view only raises events;
 * what follows from them is up to the handlers.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>What knocked the player down, who did it, and what can be done now: besides looking round and writing, also to those who may help.</summary>
public sealed class DeathScreenView : BaseView, IUpdate
{
    private const float SecondsPerMinute = 60;

    private readonly Label _header = new("_deathHeader", TextRole.Heading) { Size = 34 };
    private readonly Label _instigator = new() { Role = TextRole.Title, Color = Palette.Dim };
    private readonly Label _ambulanceTimeBonus = new() { Role = TextRole.Caption, TextAlign = 0.5f };
    private readonly Label _passOutText = new() { Role = TextRole.Caption, TextAlign = 0.5f };
    private readonly Button _ambulanceCallButton;
    private readonly Button _passOutButton;
    private double _deadline; // in the server's time, which asks whether it is over
    /// <summary>
    /// The number now on screen; null makes the next Update write the text whatever the number is.
    /// </summary>
    private int? _shownSeconds;

    public DeathScreenView()
    {
        (FreesCursor, KeepsCamera, IsUnasked) = (true, true, true);
        KeyOfItsOwn = ("Shared/Chat", () => ChatClicked?.Invoke());
        _ambulanceCallButton = new Button("_deathCallAmbulance", CallAmbulance, Icons.Get(MaterialIconKind.Ambulance), Tone.Accent) { Height = 48, Shortcut = "enter" };
        _passOutButton = new Button("_deathPassOut", () => PassedOut?.Invoke()) { Height = 48 };
        Add(new Canvas { Order = -(int)EViewSortingOrder.Center, BlocksPointer = false }.Also(static shade => shade.Add(new Panel
        {
            Place = Place.Fill(),
            Surface = new Surface { Fill = Fill.Vertical(Palette.Night.WithAlpha(0.35f), Color.FromHex("2A0F12").WithAlpha(0.85f)) },
        }))); // below the chat and the map, which stay in use
        Add(new Column(gap: 8, padding: new Edges(32, 26), items: Align.Center)
        {
            _header,
            _instigator,
            new Spacer(8f),
            new Row(gap: 14, items: Align.Start)
            {
                new Column(gap: 8) { _ambulanceCallButton, _ambulanceTimeBonus }.Sized(240),
                new Column(gap: 8) { _passOutButton, _passOutText }.Sized(240),
            },
            new Row(gap: 8) { new KeyName("Shared/Chat") { TakesRoomWithoutKey = false }, new Label("_deathWrite", TextRole.Caption) },
        }.Painted(Surfaces.Glass).At(Place.Bottom(56)));
    }

    public event Action? AmbulanceCalled;
    public event Action? PassedOut;
    public event Action? ChatClicked;

    public bool CanCallAmbulance { set => _ambulanceCallButton.Interactable = value; }

    /// <param name="timeBonus">Seconds that the call for an ambulance adds.</param>
    /// <param name="timeToPassOut">Seconds until the player may give up.</param>
    /// <param name="instigator">Who did it; empty for nobody.</param>
    public void Initialize(int timeBonus, int timeToPassOut, string instigator, EHitType hitType)
    {
        // CallAmbulance switched the button off, so a new death has to switch it on again.
        CanCallAmbulance = true;
        // The constant is a float, so parts of a minute survive: 90 seconds give 1.5.
        _ambulanceTimeBonus.SetKey("_deathAmbulanceBonus", timeBonus / SecondsPerMinute);
        _header.SetKey(hitType switch
        {
            EHitType.Melee => "_deathHeaderMelee",
            EHitType.Firearm => "_deathHeaderFirearm",
            EHitType.Environment => "_deathHeaderEnvironment",
            EHitType.Hunger => "_deathHeaderHunger",
            _ => "_deathHeader",
        });
        // A blank name hides the whole line, which would otherwise name nobody.
        _instigator.Visible = !string.IsNullOrWhiteSpace(instigator);
        _instigator.SetKey("_deathInstigator", instigator);
        SetLeftTime(timeToPassOut);
    }

    public void SetLeftTime(int time)
    {
        // A negative time counts as zero, which lets the player pass out at once.
        _deadline = Countdown.TimeOf(Host) + Math.Max(time, 0);
        // Forgotten on purpose: the same number of seconds as before would otherwise leave the
        // button and text untouched. The call to Update then shows the new time without waiting
        // for a frame.
        _shownSeconds = null;
        Update(0);
    }

    public void Update(float delta)
    {
        // Rounded up, so 0.2 seconds left still read as 1, and zero comes only when the deadline
        // is reached. The button therefore never opens early.
        var seconds = (int)Math.Ceiling(Math.Max(_deadline - Countdown.TimeOf(Host), 0));
        if (seconds == _shownSeconds)
            return;

        _shownSeconds = seconds;
        _passOutButton.Interactable = seconds == 0;
        _passOutText.SetKey(seconds == 0 ? "_deathPassOutNow" : "_deathPassOutIn", seconds);
    }

    private void CallAmbulance()
    {
        // Switched off before the event, so a handler can still allow another call through
        // CanCallAmbulance.
        CanCallAmbulance = false;
        AmbulanceCalled?.Invoke();
    }
}
