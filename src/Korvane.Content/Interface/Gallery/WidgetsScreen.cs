/*
 * Fills a sheet of three columns with cards of live controls, all of them built in the
 * constructor. Each Add method makes the controls of one card, wires their events and hands them
 * to AddCard. What a control does is reported through the inherited Hear: Tell attaches that
 * report to the common kinds of control, Choose keeps one of several lit and reports too, and
 * other controls call Hear from handlers of their own.
 */
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Gestures;
using Korvane.Game.UI.Tools;
using Quillon.Interface;

namespace Korvane.Content.Interface.Gallery;

/// <summary>Every control, alive.</summary>
internal sealed class WidgetsScreen : Sheet
{
    /// <summary>
    /// A field and not a local, because the button stands in the card of AddButtons while a switch
    /// made in AddSwitches shows and hides it.
    /// </summary>
    private readonly InteractionButton _offer = new("_galleryTakeIt", Icons.Get(MaterialIconKind.HandWave));

    public WidgetsScreen() : base("_galleryWidgets", columns: 3)
    {
        AddButtons();
        AddSwitches();
        AddTabs();
        AddFields();
        AddValues();
        AddLists();
        AddThings();
        AddPeople();
        AddAmounts();
        AddWindow();
    }

    private void AddButtons()
    {
        var name = new SwitchingNameButton();
        name.SetName("<b>Nina</b> Ash");
        _offer.Show();
        AddCard("_galleryButtons",
            new Grid(2, gap: 10)
            {
                Tell(new Button("_popUpYes", tone: Tone.Accent)), Tell(new Button("_popUpNo")),
                Tell(new Button("_bagDrop", icon: Icons.Get(MaterialIconKind.TrashCanOutline), tone: Tone.Danger)),
                new Button("_galleryDisabled") { Interactable = false },
                Tell(name), Tell(_offer),
            },
            new Row(gap: 6)
            {
                Tell(new ReturnBackButton()), Tell(new UrlLink("_galleryLink")), new Spacer(),
                new Star().Also(star => star.Clicked += _ => Hear(nameof(BaseButtonUI))),
            });
    }

    private void AddSwitches()
    {
        var fast = new SwitchToggle("_galleryOffer");
        // Set before the handler is attached, so this first state can't reach _offer, which
        // AddButtons has already shown.
        fast.SetInstant(true);
        // The cast gives both branches the type Action; the method picked is then called at once.
        fast.ValueChanged += isOn => (isOn ? (Action)_offer.Show : _offer.Hide)();
        var slow = new SwitcherButton { SwitchDuration = 0.4f };
        slow.StateSwitched += isOn => Hear(isOn);
        var bell = new ToggleSpriteSwitcher(Icons.Get(MaterialIconKind.BellRing), Icons.Get(MaterialIconKind.BellOffOutline));
        var group = new ToggleGroup();
        AddCard("_gallerySwitches",
            Tell(new Toggle("_settingsShadows", isChecked: true)),
            new Toggle("_galleryDisabled") { Interactable = false },
            new Row(gap: 24) { Tell(new Toggle("_popUpCash", true) { Group = group }), Tell(new Toggle("_popUpCard") { Group = group }) },
            Tell(fast),
            new Row(gap: 10) { slow, new Label("_gallerySlowSwitch").Growing(), Tell(bell) });
    }

    private void AddTabs()
    {
        // Two ways to keep one of several chosen: the Tab controls share this group, while the
        // three arrays below have none and are driven by Choose. The arrays serve both as the
        // content of the card and as the set that Choose walks through.
        var group = new ToggleGroup();
        SwitchTabButton[] tabs = [new("_settingsGraphics", MaterialIconKind.Monitor), new("_settingsSound", MaterialIconKind.VolumeHigh)];
        StringIdButton[] letters = [new(), new(), new()];
        HighlightedClickHandler[] keys = [new() { Pieces.Icon(MaterialIconKind.Dialpad) }, new() { Pieces.Icon(MaterialIconKind.History) }];
        // The event hands over the clicked tab, so the handler captures only the array.
        foreach (var tab in tabs)
            tab.Click += chosen => Choose(tabs, chosen, (each, isChosen) => each.IsActive = isChosen);
        // Zip pairs the buttons with the ids in order, the first with A. The loop variables are
        // new in each round, so each handler keeps its own letter.
        foreach (var (letter, id) in letters.Zip(["A", "B", "C"]))
        {
            letter.Initialize(id, id);
            letter.Clicked += _ => Choose(letters, letter, (each, isChosen) => each.IsSelect = isChosen);
        }

        // A key's state is set by calling one of two methods and not through a property, so the
        // lambda picks the method and calls it.
        foreach (var key in keys)
            key.OnClick += chosen => Choose(keys, chosen, (each, isChosen) => (isChosen ? (Action)each.Highlight : each.Lowlight)());
        // The first choices are set directly, since Choose would also call Hear, as if somebody
        // had clicked.
        tabs[0].IsActive = letters[0].IsSelect = true;
        keys[0].Highlight();
        AddCard("_galleryTabs",
            new Row(gap: 20) { Tell(new Tab("_bagAll", group, isChecked: true)), Tell(new Tab("_bagFood", group)), Tell(new Tab("_bagTools", group)) },
            new Grid(2, gap: 8) { tabs },
            new Row(gap: 8) { letters, new Spacer(), keys });
    }

    /// <summary>
    /// The dropdown takes its handler through the constructor and reports the index of the choice,
    /// so it goes without Tell, unlike the inputs around it.
    /// </summary>
    private void AddFields() => AddCard("_galleryFields",
        Tell(new TextInput("_shopFind", icon: Icons.Get(MaterialIconKind.Magnify))),
        new Grid(2, gap: 10) { Tell(new TextInput("_galleryPassword", InputContent.Password)), Tell(new TextInput("_popUpNumber", InputContent.Integer)) },
        new Dropdown(["_qualityHigh", "_qualityMiddle", "_qualityLow"], onChange: index => Hear(index)) { Height = 42 },
        Tell(new TextInput("_galleryLetter", InputContent.MultiLine) { Height = 76 }));

    private void AddValues()
    {
        // Kept in locals because the first slider drives both. Its handler sets the ring, then the
        // bar, and reports the same value as a whole percentage: 0.456 is heard as 46. All three
        // start at 0.3 so that they agree before the first move.
        var (bar, ring) = (new ProgressBar(0.3f), new ProgressRing(0.3f).Sized(44, 44));
        AddCard("_galleryValues",
            new Slider(0, 1, 0.3f, value => Hear($"{bar.Value = ring.Value = value:P0}")),
            new Slider(0, 1, 0.6f) { Interactable = false },
            new Row(gap: 16) { ring, bar.Growing(), new LoadingCircle(36) },
            new ConfirmSlider(() => Hear(nameof(ConfirmSlider))),
            new Row(gap: 18) { Pieces.Hint("E", "_galleryTakeIt"), Pieces.Pill("_shopNew", Palette.Good), new Spacer(), new VersionView() });
    }

    /// <summary>
    /// Each rarity color yields three badges in a row, so equal colors stand together. The list
    /// gets one function that makes a row and another that fills it; the filler adds one, so index
    /// 0 reads as 1. At 28 a row, the height of 184 has room for about six and a half of the 10,000
    /// rows.
    /// </summary>
    private void AddLists() => AddCard("_galleryLists",
        new ScrollView(vertical: false, horizontal: true)
        {
            new Row(gap: 8) { Palette.Rarity.SelectMany(color => Enumerable.Range(0, 3).Select(_ => Pieces.Badge(MaterialIconKind.Fish, color))) },
        }.Sized(height: 40),
        new ListView<Label>(() => new Label(), (row, index) => row.SetKey("_galleryRow", index + 1), rowHeight: 28)
        {
            Count = 10_000, Height = 184, FadeEdges = 20,
        });

    private void AddThings()
    {
        var (soup, pie) = (new Good(9), new Good(17));
        // CardOf captures this for the icons, so it has to be assigned before the cards are made.
        var goods = new Goods([soup, pie]);
        ItemCard[] cards = [CardOf(soup, PriceKind.Cash), CardOf(pie, PriceKind.Kv)];
        // This event passes no sender, so each handler captures its own card.
        foreach (var card in cards)
            card.Clicked += () => Choose(cards, card, static (each, isChosen) => each.IsChosen = isChosen);
        cards[0].IsChosen = true;
        AddCard("_galleryThings",
            new SearchField("_galleryFind", text => Hear(text)),
            new Grid(2, gap: 10) { cards },
            new Row(gap: 18) { new PriceTag().Show(12_480), new PriceTag().Show(12_480, PriceKind.Card), new PriceTag().Show(250, PriceKind.Kv) });

        // The number is the price in dollars whatever the kind; nothing is converted here.
        ItemCard CardOf(Good good, PriceKind kind) => new ItemCard().Show(goods.Icon(good), good.Item.NameKey, good.Item.Price.Dollars, kind);
    }

    private void AddPeople()
    {
        var choices = new Column(gap: 2);
        // Each button's action captures its own key and reports it.
        choices.Add(new[] { "_bagAll", "_bagFood", "_bagTools" }.Select(key => new ChoiceButton(key, () => Hear(key))));
        AddCard("_galleryCompany",
            new PersonRow("Nina Ash", "_galleryFriend", Tell(new Button(Icons.Get(MaterialIconKind.Phone))), Tell(new Button(Icons.Get(MaterialIconKind.MessageOutline)))),
            new PersonRow().Show("Marco Bell", "_galleryFriend", PortraitArt.Get(0)),
            new PersonRow().Show("Stranger 17", isStranger: true),
            choices);
    }

    private void AddAmounts()
    {
        var picker = new AmountPicker(1, 48) { Value = 12 };
        // Tell has no case for a picker, so its event is wired here.
        picker.Changed += amount => Hear(amount);
        AddCard("_galleryAmounts",
            new Row { new Label("_popUpNumber").Growing(), picker },
            new FactRow("_bagWeight") { Value = "2.5" },
            new FactRow("_galleryTimeLeft") { new Countdown().Until(3_725) },
            new StatBar(MaterialIconKind.Heart, Palette.Bad).Show(0.86f, "86"),
            new StatBar(MaterialIconKind.Water, Palette.Info).Show(0.58f));
    }

    /// <summary>
    /// The panel gives the window a fixed height to fill, which keeps it inside the card. The
    /// window's action only reports; nothing here takes the window away.
    /// </summary>
    private void AddWindow() => AddCard("_galleryWindow",
        new Panel
        {
            new Window("_shopTitle", () => Hear(nameof(Window)), "Shared/RadialMenu", shade: 0)
            {
                new Panel { new EmptyNote(MaterialIconKind.Bird, "_galleryNothing") }.Sized(height: 130),
            }.At(Place.Fill()),
        }.Sized(height: 230));

    /// <summary>
    /// Attaches a report to a control and returns the same control, so that the call can stand
    /// inside an initializer. A type that fits none of the three casts comes back without a
    /// listener. A button reports the name of T, the type known at the call, and an input reports
    /// the length of its text and not the text: "abc" is heard as 3.
    /// </summary>
    private T Tell<T>(T control) where T : Widget
    {
        (control as Button)?.Clicked += () => Hear(typeof(T).Name);
        (control as Toggle)?.Changed += isOn => Hear(isOn);
        (control as TextInput)?.Changed += text => Hear(text.Length);
        return control;
    }

    /// <summary>
    /// Calls show for each member, with true for the chosen one and false for the rest, so the
    /// earlier choice is cleared without being remembered. Choosing the same one again changes
    /// nothing but is still reported. The report comes after the loop, when the new state is
    /// complete.
    /// </summary>
    private void Choose<T>(T[] all, T chosen, Action<T, bool> show) where T : Widget
    {
        foreach (var each in all)
            show(each, each == chosen);
        Hear(typeof(T).Name);
    }

    /// <summary>
    /// Adds nothing to BaseButtonUI but the quiet button it is built around. AddButtons listens to
    /// its Clicked directly and reports the name of the base.
    /// </summary>
    private sealed class Star() : BaseButtonUI(new Button(Icons.Get(MaterialIconKind.StarOutline), tone: Tone.Quiet));
}
