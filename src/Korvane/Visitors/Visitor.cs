using System.Numerics;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.UI.Inventory;
using Korvane.Game.UI.Phone;
using Korvane.Game.UI.Phone.ScreenView;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Testing;

namespace Korvane.Visitors;

/// <summary>Somebody who plays the whole game through its screens, by the keys of their texts.</summary>
public abstract class Visitor
{
    public abstract Host Host { get; }

    /// <summary>The hands on keys and mouse.</summary>
    public TestPlayer Hands => field ??= new TestPlayer(Host, GameInput.Create);

    public NetworkClient Client => Host.Get<NetworkClient>();

    /// <summary>How long a screen is looked at before anything is done on it. It has come to rest by then.</summary>
    protected virtual double ReadingSeconds => 0.5;

    /// <summary>Types a line into the world's terminal.</summary>
    public abstract string Say(string line);

    public abstract void RunUntil(Func<bool> condition);

    /// <summary>A service of the menu or of the city, whichever is there.</summary>
    public T Get<T>() where T : notnull => Host.Scopes.Newest.Resolve<T>();

    public void Run(double seconds)
    {
        var end = Host.Time.RealTime + seconds;
        RunUntil(() => Host.Time.RealTime >= end);
    }

    /// <summary>Waits until the text of a key stands on the screen.</summary>
    public void See(string key) => RunUntil(() => Hands.Find(key) is not null);

    /// <summary>Clicks a text once it is there and nothing covers it.</summary>
    public void Click(string key)
    {
        See(key);
        Read();
        Hands.Click(key);
    }

    /// <summary>Of the bag, and of whatever is open beside it.</summary>
    public IEnumerable<InventoryItemUIElement> Cells => Host.Scenes.FindAll<CellGrid>().SelectMany(static grid => grid.Cells);

    /// <summary>The first one with this thing; null while there is none.</summary>
    public InventoryItemUIElement? CellOf(uint item) => Cells.FirstOrDefault(cell => cell.Data?.Item.Id == item);

    /// <summary>Clicks a thing in the bag once it is there.</summary>
    public void ClickCell(uint item)
    {
        RunUntil(() => CellOf(item) is not null);
        Read();
        Hands.Click(CellOf(item)!);
    }

    /// <summary>Does with a thing in the bag what its menu offers.</summary>
    public void Choose(uint item, string what)
    {
        ClickCell(item);
        Click(what);
    }

    /// <summary>Types into one field after the other; Enter leads on.</summary>
    public void Fill(params ReadOnlySpan<string> texts)
    {
        Read();
        foreach (var text in texts)
        {
            Type(text);
            Hands.Key("enter");
        }
    }

    /// <summary>Waits until nothing is being loaded, and has a look.</summary>
    public virtual void Read()
    {
        RunUntil(() => !Get<ICurtainService>().IsShown && Host.Scenes.Find<LoaderView>() is null);
        Run(ReadingSeconds);
    }

    /// <summary>Straight there on foot, unless the world sends us elsewhere before.</summary>
    public void RunTo(Vector3 goal)
    {
        Read();
        var feet = Client.LocalPlayer!.Transform;
        Hands.Input.State.Key("w", true, default);
        RunUntil(() =>
        {
            var way = (goal - feet.Position).X0Z();
            feet.Rotation = Rotations.Look(way);
            Get<ICameraService>().LookAhead();
            return way.Length() < 0.7f || Get<ICurtainService>().IsShown;
        });
        Hands.Input.State.Key("w", false, default);
        Run(0.5);
    }

    /// <summary>By the phone, to the window with the own vehicles.</summary>
    public void OpenGarage() => OpenApp("_phoneApp9", "_carsTitle");

    /// <param name="title">What is read there, and nowhere before.</param>
    public void OpenApp(string app, string title)
    {
        Read();
        Hands.Key("p");
        RunUntil(() => Host.Scenes.Find<PhoneView>() is { Alpha: 1 } && Host.Scenes.Find<MenuScreenView>() is { Alpha: 1 });
        Read();
        Hands.Click(app);
        See(title);
    }

    protected virtual void Type(string text) => Hands.Type(text);
}
