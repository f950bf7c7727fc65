// The grades of the player's appliances.
#pragma once
#include "engine/base/fields.h"
#include "game/names/dishware_command_type.h"
#include "game/names/kitchen_dishware.h"
#include "game/names/kitchen_name_type.h"
#include "game/storage/data_table.h"

struct UserDishwareDataModel : DatabaseModel {
    ::KitchenNameType KitchenNameType = ::KitchenNameType::None;
    KitchenDishware KitchenDishwareType{};
    ::DishwareCommandType DishwareCommandType = ::DishwareCommandType::Free;
    Tracked<bool> IsNew{this}; // the player has not seen it yet
    Tracked<int> Grade{this};

    FIELDS_AFTER(DatabaseModel, KitchenNameType, KitchenDishwareType, DishwareCommandType, IsNew, Grade)
};

/// It is kept when the player starts anew.
class UserDishwareDataTableProvider final : public BaseDataTableProvider<UserDishwareDataModel> {
public:
    using BaseDataTableProvider::BaseDataTableProvider;
    Rows<UserDishwareDataModel> GetUserDishware() { return Table().All(); }
    Rows<UserDishwareDataModel> GetUserDishware(KitchenNameType kitchen) {
        return Where(Column("KitchenNameType") == kitchen).All();
    }
};

struct UserNewDishwareDataModel : DatabaseModel {
    KitchenDishware KitchenDishwareType{};
    ::DishwareCommandType DishwareCommandType = ::DishwareCommandType::Free;
    Tracked<int> PrevGrade{this}; // the one that was shown last
    Tracked<int> NewGrade{this};

    FIELDS_AFTER(DatabaseModel, KitchenDishwareType, DishwareCommandType, PrevGrade, NewGrade)
};

class IUserNewDishwareDataTableProvider : public virtual IDatabaseTableProvider<UserNewDishwareDataModel> {
public:
    virtual Rows<UserNewDishwareDataModel> GetUserDishware() = 0;
};

class UserNewDishwareDataTableProvider final : public ProgressDataTableProvider<UserNewDishwareDataModel>,
                                               public IUserNewDishwareDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    Rows<UserNewDishwareDataModel> GetUserDishware() override { return Table().All(); }
};
