/*
 * Builds the one animator controller that humanoids share. Get makes it on first use and keeps it
 * in a static field; Make declares the parameters, then four states, then the transitions between
 * them. Forward and Jump choose the blend inside a state, while OnGround, Crouch and Forward
 * decide when to leave one. Clips come from Moves.Get, so each name used here must have a recipe
 * there.
 */
namespace Game.Humanoid;

/// <summary>The animator controller of everybody who walks on two legs.</summary>
public static class HumanController
{
    static AnimatorController made;

    public static AnimatorController Get() => made ? made : made = Make();

    static AnimatorController Make()
    {
        var controller = new AnimatorController("Human")
            .Floats("Forward", "Turn", "Horizontal", "Vertical", "Horizontal Strafe", "Vertical Strafe", "Jump", "JumpLeg",
                "Movement ID", "Player Mode ID", "Movement Speed", "Player Status ID", "Idle ID", "Strafe ID", "Crouch ID",
                "Air ID", "Air Speed", "Shield Active", "Input Amount", "Use Strafe Landing", "Weapon ID",
                "Horizontal Action", "Vertical Action")
            .Bools("OnGround", "Crouch", "Moving", "Strafe Mode Active", "Movement Input Active", "Movement Relative To Camera",
                "Last Time Input Pressed", "Carrying Weapon", "Aiming Mode Active",
                "Dead", "Get Up From Belly", "Get Up From Back", "Action Active", "Action Active Upper Body",
                "Disable Has Exit Time State", "External Behavior Active", "Dialogue Active")
            .Ints("Quick Turn Direction ID", "Action ID", "Attack ID", "Raw Horizontal Action", "Raw Vertical Action",
                "Last Horizontal Direction", "Last Vertical Direction", "Right Hand Grabbing ID", "Left Hand Grabbing ID")
            .Triggers("Quick Turn Right Direction", "Quick Turn Left Direction");

        var body = controller.Layer("Base Layer");
        // The numbers are places on the Forward axis: a Forward of 0.75 falls between Walk at 0.5
        // and Run at 1.
        var grounded = body.State("Grounded", Motion.Line("Forward",
            (0, Moves.Get("Idle")), (0.5f, Moves.Get("Walk")), (1, Moves.Get("Run")), (2, Moves.Get("Sprint"))));
        var crouched = body.State("Crouched", Motion.Line("Forward", (0, Moves.Get("Crouch Idle")), (0.5f, Moves.Get("Crouch Walk"))));
        var air = body.State("Airborne", Motion.Line("Jump",
            (-6, Moves.Get("Fall")), (0, Moves.Get("Jump Top")), (5, Moves.Get("Jump Rise"))));
        var land = body.State("Landing", Moves.Get("Land"));
        grounded.FollowsTravel = crouched.FollowsTravel = true;

        grounded.To(air, 0.15f).Unless("OnGround");
        crouched.To(air, 0.2f).Unless("OnGround");
        grounded.To(crouched, 0.25f).When("Crouch").InStep = true;
        crouched.To(grounded, 0.25f).Unless("Crouch").InStep = true;
        // With OnGround set and Forward at 0.5, the conditions of this transition and the next
        // both hold, so skipping the landing depends on this one being taken first. At 0.1 only
        // the next one fits.
        air.To(grounded, 0.15f).When("OnGround").Above("Forward", 0.3f);
        air.To(land, 0.08f).When("OnGround");
        land.To(air, 0.15f).Unless("OnGround");
        land.To(grounded, 0.2f).Above("Forward", 0.2f);
        // The way out for somebody who lands and stands still: with Forward at 0, the transition
        // above does not fire.
        land.To(grounded, 0.2f).After(0.9f);
        return controller;
    }
}
