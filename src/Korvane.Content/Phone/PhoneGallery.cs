/*
 * Builds sample pages of the phone for the gallery, each under a name and as a function that makes
 * its canvas when called. Show wraps a new PhoneView around one app, and Open brings that app to
 * the front and fills it with invented data. Row and Line make conversations whose times count
 * back from one fixed moment, so the data is the same on each run. The last page shows an incoming
 * call over the map instead, without a PhoneView.
 */
using Korvane.Content.Interface.Gallery;
using Korvane.Game.Infrastructure;
using Korvane.Game.Meta.Phone;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Phone;
using Korvane.Game.UI.Phone.ScreenView;
using Korvane.Game.UI.Phone.ScreenView.Bank;
using Korvane.Game.UI.Phone.ScreenView.Settings;
using Quillon;
using Quillon.Interface;
using CallScreen = Korvane.Game.UI.Phone.ScreenView.CallView;

namespace Korvane.Content.Phone;

/// <summary>The phone's apps with made-up people.</summary>
internal static class PhoneGallery
{
    private static readonly ContactData Vera = new("Vera", 555101, EContactType.Default), Nina = new("Nina Ash", 204871, EContactType.Default);

    public static IEnumerable<(string, Func<Canvas>)> All =>
    [
        ("phone", Show<MenuScreenView>(static screen => screen.ShowShortcuts(true, true), hasBack: false)),
        ("phone-calls", Show<DialingView>(static screen =>
        {
            screen.SetPhoneNumber(204871);
            screen.ShowRecentContacts([new(3, "Vera", Color.White), new(2, "318442", Color.FromHex("FF7A73")), new(1, "Nina Ash", Color.White), new(0, "Taxi", Color.White)]);
        })),
        ("phone-messages", Show<MessagesView>(static screen =>
        {
            screen.Initialize("Conversations: 3");
            screen.SetDialogs([Row(Nina, "See you at eight", 1), Row(Vera, "Soup's on. That's an order.", 2), Row(new("318442", 318442, default), "Who is this?", 40)]);
        })),
        ("phone-chat", Show<MessagesView>(static screen => screen.ShowDialog(new(Nina,
        [
            Line(false, "Are you still at the harbour?", 1441), Line(true, "Yes. The ferry is late, as always.", 1440),
            Line(false, "Then wait for me at the Third Gull, I'll bring the boxes and the two cats", 12), Line(true, "Two?", 11), Line(false, "See you at eight", 2),
        ])))),
        ("phone-call", Show<CallScreen>(static screen =>
        {
            // CallScreen is an alias for the call app inside the phone. The last page uses another
            // class that is also named CallView, so the two must not be swapped.
            screen.SetName("Nina Ash");
            screen.SetTime("1:05");
        })),
        ("phone-bank", Show<BankView>(static screen =>
        {
            screen.Initialize(new(new Mediator(), [ETransactionType.Transfer, ETransactionType.Phone]));
            screen.SetBankBalance(186_300);
        }, hasBack: false)),
        ("phone-sim", Show<SimView>(static screen =>
        {
            screen.SetNumber(204871);
            screen.SetBalance(47);
        })),
        ("phone-settings", Show<SettingsView>(static screen => screen.Initialize(new Mediator(), new(false, [])))),
        ("call", static () => HudScreens.Show(HudScreens.Map(), HudScreens.Indicators(), HudScreens.Fill(new Game.UI.Phone.CallView(), static view =>
        {
            view.SetName("Nina Ash");
            view.ShowIncomingCall();
        }))),
    ];

    /// <summary>For other pages that need a phone at its place.</summary>
    public static PhoneView Home() => HudScreens.Fill(new PhoneView(), static view => Open<MenuScreenView>(view, static screen => screen.ShowShortcuts(true, true), false));

    /// <summary>
    /// Nothing is built here yet: the returned function makes a new PhoneView at each call, so
    /// pages share no state through their views.
    /// </summary>
    private static Func<Canvas> Show<TScreen>(Action<TScreen> fill, bool hasBack = true) where TScreen : BaseScreenView =>
        () => HudScreens.Show(HudScreens.Fill(new PhoneView(), view => Open(view, fill, hasBack)));

    /// <summary>
    /// The order counts: the screen is switched to before it is fetched and filled, and both steps
    /// use the same TScreen, so the data lands in the screen on display.
    /// </summary>
    private static void Open<TScreen>(PhoneView view, Action<TScreen> fill, bool hasBack) where TScreen : BaseScreenView
    {
        view.IndicatorsView.SetTime("19:42");
        view.IndicatorsView.SetBattery(0.7f);
        view.SwitchScreenView<TScreen>();
        view.DisplayBackButton(hasBack);
        fill(view.GetScreenView<TScreen>());
    }

    /// <summary>
    /// Line is called twice with the same arguments and gives the same time, so the row's timestamp
    /// matches that of its one message.
    /// </summary>
    private static DialogViewData Row(ContactData contact, string text, int minutes) =>
        new(Line(false, text, minutes).MessageData.Timestamp, new(contact, [Line(false, text, minutes)]), contact.Name, null);

    /// <summary>
    /// Minutes count back from 19:40 UTC, just before the 19:42 that Open puts on the clock. Thus
    /// 12 gives 19:28, while 1440 and 1441 fall on the day before and let a chat span two days.
    /// </summary>
    private static DialogMessage Line(bool isOwn, string text, int minutes) =>
        new(isOwn, new MessageData(1, 2, text, new DateTimeOffset(2031, 5, 12, 19, 40, 0, TimeSpan.Zero).ToUnixTimeSeconds() - minutes * 60, false, null));
}
