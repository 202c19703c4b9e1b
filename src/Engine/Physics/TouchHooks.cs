namespace Engine;

/// <summary>Calls the trigger and contact hooks: on the collider's object, then on that of its body.</summary>
static class TouchHooks
{
    /// <summary>One of the two colliders may be gone: whatever is left of its object is told.</summary>
    public static void Call(HookSet hook, Collider collider, SceneObject owner, Collider other, Contact contact = null)
    {
        Call(hook, collider.SceneObject, other, contact);
        if (!ReferenceEquals(owner, collider.SceneObject)) Call(hook, owner, other, contact);
    }

    static void Call(HookSet hook, SceneObject thing, Collider other, Contact contact)
    {
        if ((thing.HooksOfAll & hook) == 0) return;
        var components = thing.ComponentList; // a hook may destroy one of them, or all
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if ((component.Hooks & hook) == 0 || component.Destroyed) continue;
            try
            {
                switch (hook)
                {
                    case HookSet.TriggerEnter: component.OnTriggerEnter(other); break;
                    case HookSet.TriggerStay: component.OnTriggerStay(other); break;
                    case HookSet.TriggerExit: component.OnTriggerExit(other); break;
                    case HookSet.ContactEnter: component.OnContactEnter(contact); break;
                    case HookSet.ContactStay: component.OnContactStay(contact); break;
                    case HookSet.ContactExit: component.OnContactExit(contact); break;
                }
            }
            catch (Exception fault) when (!Guard.Rethrow)
            {
                Guard.Report(component, fault);
            }
        }
    }
}
