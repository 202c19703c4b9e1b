/*
 * Lays tokens over the roofs and runs the machine that trades them for random supplies. AddTo
 * builds the machine, fills its drum with one event per prize, lays the tokens and registers which
 * of them still lie for saving. Watch looks once a second whether the roofs are bare and calls Lay
 * again after the wait. Serve runs when the hero uses the machine, drawing prizes through Drum and
 * Chute until his tokens or his bag give out. The token list is shared by laying, saving and
 * watching, and its order has to match the places.
 */
using Game.City;

namespace Game.Content;

/// <summary>Brass tokens lie on the low roofs, and a machine up there gives something useful for every four.</summary>
sealed class TokenTrail : Component
{
    /// <summary>
    /// The info panel spells this number out as "four", so the two have to change together.
    /// </summary>
    const int Price = 4;
    const float SecondsToReturn = 300, SeenFrom = 80;

    /// <summary>
    /// The order is part of the saved state: flags are stored and read back by position, so moving
    /// an entry would take away a different token than the one that was picked up.
    /// </summary>
    static readonly Vector3[] places = MakePlaces();
    static readonly Mesh face = new MeshBuilder().At(Vector3.Zero, Quaternion.Euler(90, 0, 0)).In(Color.Hex(0xD9A441))
        .Pillar(new(0, -0.025f, 0), 0.2f, 0.05f, sides: 18).In(Color.Hex(0xF2C767)).Pillar(new(0, -0.03f, 0), 0.13f, 0.06f, sides: 6)
        .Build("Token");

    public randomEventSystem Drum;
    public getInventoryObjectSystem Chute;
    public deviceToActive Spin;

    readonly List<SceneObject> tokens = [];
    /// <summary>
    /// When a token was last seen lying, or when they were last laid. It is not saved, so a trail
    /// restored as empty begins its 300 seconds anew.
    /// </summary>
    float emptySince;

    /// <summary>Each in sight of the next.</summary>
    static Vector3[] MakePlaces()
    {
        var (low, middle, high) = (Rooftops.Height, Plot.HeightOf(3), Plot.HeightOf(4));
        return
        [
            new(-6, low, -7), new(-14, low, -20), new(-23, low, -13), new(-3, low, -1), new(-2, low, 9), new(5, low, 17), new(-2, low, 25),
            new(12, low, -10), new(21, low, -15), new(-13, middle, 8), new(-24, middle, 15), new(15, high, 22),
        ];
    }

    public static void AddTo(Site roofs)
    {
        var foot = new Vector3(-1.6f, Rooftops.Height, -16);
        var mesh = new MeshBuilder().In(Theme.Danger).Pillar(Vector3.Zero, 0.28f, 0.7f, 0.22f).Pillar(new(0, 1.28f, 0), 0.16f, 0.07f)
            .In(Color.Hex(0xCFE9F2)).Ball(new(0, 1, 0), new(0.32f)).In(Paint.Iron).Block(new(0, 0.4f, -0.25f), new(0.16f, 0.14f, 0.04f));
        // Fourteen balls, each 51 degrees on from the last, so the final one sits at 13 * 51 = 663
        // degrees, almost two turns round. Their heights repeat in fours, at 0.86, 0.92, 0.98 and
        // 1.04.
        for (var i = 0; i < 14; i++)
            mesh.In(Paint.Awnings[i % 3]).Ball(new Vector3(0, 0.86f, 0) + Maths.Yawed(new(0, i % 4 * 0.06f, 0.24f), i * 51), new(0.08f), 8);
        var thing = roofs.Put(new(mesh.Build("Prize Machine"), new(0.6f, 1.4f, 0.6f)), foot);
        thing.GetComponent<MeshRenderer>().IsStatic = false;

        var trail = thing.AddComponent<TokenTrail>();
        trail.Chute = thing.AddComponent<getInventoryObjectSystem>();
        trail.Chute.objectAmount = 1;
        trail.Chute.positionToPlaceInventoryObject = Marks.Put("Chute", thing.Transform, new(0, 0.4f, -0.7f));
        trail.Drum = thing.AddComponent<randomEventSystem>();
        foreach (var prize in new[] { Supplies.Bandage, Supplies.Drink, Supplies.AirBottle, Supplies.JetpackFuel, Recipes.EnergyCell })
        {
            var drawn = new randomEventSystem.randomEventInfo { Name = prize };
            drawn.eventToActive.Bind(trail.Chute, prize, static (chute, prize) =>
            {
                // The name has to be set before the giving, because the chute is shared by the
                // prizes and would hand out the one drawn before.
                chute.inventoryObjectName = prize;
                chute.giveObjectToPlayer();
            });
            trail.Drum.randomEventInfoList.Add(drawn);
        }
        trail.Spin = thing.AddComponent<deviceToActive>();
        Usable.AddTo(thing, $"Insert {Price} tokens", "Prize Machine").Used.Bind(trail, static (trail, hero) => trail.Serve(hero));
        // The tokens have to lie before a saved state is applied, since TakeAway can only remove
        // what is in the list.
        trail.Lay();
        Memory.Keep(trail, "Token Trail", static trail => trail.tokens.Select(static token => token ? 1f : 0),
            static (trail, state) => trail.TakeAway(state), after: 0); // or he would find another one where he stands
        roofs.Spot("Before The Prize Machine", foot + Vector3.Back * 1.2f);
        InfoPanel.At(roofs, foot + new Vector3(-2, 0, 0.6f), "Prize machine",
            "Brass tokens lie on these roofs. The machine gives something useful for every four.", reach: 2.2f);
    }

    protected override void OnStart() => StartRoutine(Watch());

    IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            // A token that is gone stays in the list as an entry that tests false, so the list is
            // never shortened and positions keep their meaning.
            if (tokens.Exists(static token => token)) emptySince = Time.Now;
            else if (Time.Now > emptySince + SecondsToReturn) Lay();
            Spin.changeStateMachine(Camera.Main && Vector3.Distance(Camera.Main.Transform.Position, Transform.Position) < SeenFrom);
        }
    }

    void Lay()
    {
        tokens.Clear();
        foreach (var place in places) tokens.Add(Token(place));
        // The spinning parts are found by the name Token gives them, and have to be gathered anew
        // because the former ones went with their tokens.
        Spin.centers = [.. tokens.Select(static token => token.Transform.FindChild("Face").SceneObject)];
        emptySince = Time.Now;
    }

    void TakeAway(float[] left)
    {
        // Zip ends with the shorter side, so tokens beyond the end of a shorter saved state stay
        // where they are.
        foreach (var (token, isLeft) in tokens.Zip(left))
            if (isLeft == 0) SceneObject.Destroy(token);
    }

    SceneObject Token(Vector3 foot)
    {
        // Put beside the machine and not beneath it, so the places are measured from the machine's
        // parent.
        var token = Triggers.ForHero("Token", Transform.Parent, new(1.4f, 2, 1.4f));
        token.Transform.LocalPosition = foot;
        Figures.Show("Face", token.Transform, face, Paint.Material(Color.White), Vector3.Up * 0.9f);

        var coin = token.SceneObject.AddComponent<simpleCoinPickup>();
        coin.coinGameObject = token.SceneObject;
        var touch = new eventTriggerSystem.eventInfo { sendObjectDetected = true, sendObjectDetectedByEvent = true };
        touch.eventToSendObjectDetected.Bind(coin, static (coin, hero) =>
        {
            coin.checkToPickCoin(hero);
            hero.GetComponent<playerComponentsManager>().mainInventoryManager.mainAudioSource.PlayOneShot(Pickups.Chime);
        });
        token.eventList.Add(touch);
        return token.SceneObject;
    }

    /// <summary>Nobody pays for what his bag refuses.</summary>
    void Serve(SceneObject hero)
    {
        var (hub, pocket) = (hero.GetComponent<playerComponentsManager>(), hero.GetComponentInChildren<coinPocketSystem>());
        var tokens = pocket.getCoinAmount();
        if (tokens < Price)
        {
            Messages.Show(hub, $"It takes {Price} tokens");
            return;
        }
        // The prize events carry just an item name, so the chute must know who receives it before
        // the first draw.
        Chute.getCurrentPlayer(hero);
        // With 10 tokens and room in the bag it draws twice, 10 to 6 to 2, and 2 are left. If the
        // first prize is refused the loop ends before the price comes off, and he keeps 10.
        do
        {
            Drum.callRandomEvent();
            if (!Chute.objectObtained)
            {
                hub.mainInventoryManager.showInventoryFullMessage();
                break;
            }
            tokens -= Price;
        }
        while (tokens >= Price);
        // The loop counted on a local copy, so the pocket is emptied here and the remainder put
        // back.
        pocket.dropAllCoins();
        if (tokens > 0) pocket.addCoinAmount(tokens);
    }
}
