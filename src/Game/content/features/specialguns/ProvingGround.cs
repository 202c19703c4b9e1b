/*
 * Builds a firing line, a wall, a shelf and a call button on a site of its own, and puts up fresh
 * targets whenever the button is pressed. AddTo lays everything out and binds the button to SetUp
 * on a component it adds to the site's root, so the target places are local to that root. The two
 * instance arrays remember the last lot: SetUp clears and refills them slot by slot, and Standing
 * counts from the stooges among them.
 */
namespace Game.Content;

/// <summary>In the west of the Range: straw, a wall, and a button that stands up stooges and crates before it.</summary>
public sealed class ProvingGround : Component
{
    const float Line = 0, Row = 8;

    static readonly Vector3 Middle = new(-21, 0, 0);
    /// <summary>
    /// Made at the first SetUp and then shared, so later presses only spawn from it.
    /// </summary>
    static SceneObject stooge;

    readonly SceneObject[] stooges = new SceneObject[3], crates = new SceneObject[2];

    public static void AddTo(Site range)
    {
        range.Spot("Before The Range's Straw", new(-19.5f, 0, -13));
        for (var i = 0; i < 3; i++) StrawRoll.Put(range, new(-19.5f - i, 0, -7 + i)).Name = $"Range Straw {i + 1}";
        range.Spot("Middle Of The Straw", new(-19.5f, 1.1f, -7));

        var site = new Site("Proving Ground", Middle, range.Root);
        site.Floor(new(0, 0, Line + 5.5f), new(9.6f, 14), Paint.Gravel);
        site.Box("Firing Line", new(0, 0, Line), new(6, 0.02f, 0.25f), Paint.Signal, solid: false);
        site.Box("Proving Wall", new(0, 0, Row + 4), new(8, 3.5f, 0.6f), Paint.Concrete);
        site.Spot("Proving Line", new(0, 0, Line - 0.5f));
        site.Spot("Before The Stooge Button", new(-3.5f, 0, Line - 0.8f));
        site.Spot("Chest Of The Middle Stooge", new(0, 1.2f, Row));
        Figures.Button(site, new(-3.5f, 0, Line), SpecialModels.Violet, "Call", "Stooges")
            .Bind(site.Root.SceneObject.AddComponent<ProvingGround>(), static (ground, _) => ground.SetUp());
        SpecialAmmo.Lay(site, new(4.2f, 0, Line + 1.5f));
        InfoPanel.At(site, new(3.5f, 0, Line), "Proving ground",
            "The button stands up stooges. Combine a box from the shelf with its gun in the inventory.\n" +
            "The mine layer lays laser mines; while you aim, [Weapons/Second Function] lays a remote one, and sets it off.", reach: 1.5f);
    }

    /// <summary>Whatever is left of the last lot makes room.</summary>
    public void SetUp()
    {
        if (!stooge) stooge = BreakersYard.MakeStooge();
        for (var i = 0; i < stooges.Length; i++)
        {
            // Only a stooge that still lives is removed here. A dead one is left alone and merely
            // loses its slot, so it is no longer tracked.
            if (stooges[i] && !applyDamage.checkIfDead(stooges[i])) stooges[i].GetComponent<playerController>().destroyCharacterAtOnce();
            // 2 * i - 2 puts them at x = -2, 0 and 2, and the half turn makes them face the firing
            // line.
            stooges[i] = Character.Spawn(stooge, Transform.TransformPoint(new(2 * i - 2, 0, Row)), yaw: 180).SceneObject;
        }
        for (var i = 0; i < crates.Length; i++)
        {
            SceneObject.Destroy(crates[i]);
            // The crates stand at x = -3 and 3, and 1.5 nearer to the line than the stooges.
            crates[i] = SceneObject.Instantiate(Breakables.CrateTemplate, Transform.TransformPoint(new(6 * i - 3, 0, Row - 1.5f)),
                Quaternion.Identity);
        }
    }

    /// <summary>
    /// The first test skips slots that are still empty before the first SetUp, and stooges that
    /// have been destroyed since.
    /// </summary>
    public int Standing => stooges.Count(static stooge => stooge && !applyDamage.checkIfDead(stooge));
}
