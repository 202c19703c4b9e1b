namespace Zelmar;

/// <summary>The scene's list of everything that shows damage numbers. It passes each number on to every player's screen.</summary>
public class damageOnScreenInfoSystem : Component
{
    /// <summary>Who shows numbers. Each player has a copy of this, which also knows the place on his screen.</summary>
    public class targetInfo
    {
        public string Name;
        public Transform target;
        public Vector3 iconOffset;
        public bool useIconOffset;
        public int ID;
        public bool removeDamageInScreenOnDeath;

        /// <summary>Sits over the target and holds its numbers.</summary>
        public RectTransform targetRectTransform;
        public SceneObject targetRectTransformGameObject;
        public CanvasGroup mainCanvasGroup;
        public bool iconActive;
        public bool isDead;
        public bool containsNumberToShow;
        public List<damageNumberInfo> damageNumberInfoList = new();
    }

    public class damageNumberInfo
    {
        public Text damageNumberText;
        public RectTransform damageNumberRectTransform;
        internal Routine movementCoroutine;
    }

    /// <summary>Off: every call is ignored.</summary>
    public bool showDamageActive = true;
    public List<targetInfo> targetInfoList = new();
    public List<playerDamageOnScreenInfoSystem> playerDamageOnScreenInfoSystemList = new();
    /// <summary>The next number, for a player or a target.</summary>
    public int currentID;

    targetInfo find(int objectId) => showDamageActive ? targetInfoList.Find(target => target.ID == objectId) : null;

    public void addNewPlayer(playerDamageOnScreenInfoSystem newPlayer)
    {
        if (!showDamageActive) return;
        newPlayer.damageOnScreenId = currentID++;
        playerDamageOnScreenInfoSystemList.Add(newPlayer);
        foreach (var target in targetInfoList) newPlayer.addNewTarget(target);
    }

    public void removePlayer(playerDamageOnScreenInfoSystem player) => playerDamageOnScreenInfoSystemList.Remove(player);

    /// <summary>Its number; -1 when there are no damage numbers.</summary>
    public int addNewTarget(Transform newTarget, bool removeDamageInScreenOnDeathValue, Vector3 iconOffset)
    {
        if (!showDamageActive) return -1;
        var target = new targetInfo
        {
            Name = newTarget.Name, target = newTarget, ID = currentID++,
            iconOffset = iconOffset, useIconOffset = iconOffset != Vector3.Zero,
            removeDamageInScreenOnDeath = removeDamageInScreenOnDeathValue,
        };
        targetInfoList.Add(target);
        foreach (var player in playerDamageOnScreenInfoSystemList) player.addNewTarget(target);
        return target.ID;
    }

    public void setDamageInfo(int objectId, float amount, bool isDamage, Vector3 direction, float healhtAmount,
        float criticalDamageProbability)
    {
        if (find(objectId) == null) return;
        foreach (var player in playerDamageOnScreenInfoSystemList)
            player.setDamageInfo(objectId, amount, isDamage, direction, healhtAmount, criticalDamageProbability);
    }

    public void removeElementFromList(int objectId)
    {
        if (!targetInfoList.Remove(find(objectId))) return;
        foreach (var player in playerDamageOnScreenInfoSystemList) player.removeElementFromList(objectId);
    }

    /// <summary>Removes a target for all players but the one who calls this, who removes his own copy himself.</summary>
    public void removeElementFromTargetListCalledByPlayer(int objectId, SceneObject currentPlayer)
    {
        if (!targetInfoList.Remove(find(objectId))) return;
        foreach (var numbers in playerDamageOnScreenInfoSystemList)
            if (numbers.player != currentPlayer) numbers.removeElementFromList(objectId);
    }
}
