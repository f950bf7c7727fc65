// The player begins anew: everything that he has done is deleted. The game must be closed afterwards; until then
// nothing can be saved any more, so that no service brings back what it still remembers.
//
// Content, the grades of old appliances, the diary of activity and the list of granted purchases stay.
#pragma once
#include <vector>

class Database;
class IUserProgressDataTableCleaner;
class Preferences;

class IUserProgressDatabaseCleaner {
public:
    virtual ~IUserProgressDatabaseCleaner() = default;
    virtual void DropDatabase() = 0;
};

class UserProgressDatabaseCleaner final : public IUserProgressDatabaseCleaner {
public:
    UserProgressDatabaseCleaner(std::vector<IUserProgressDataTableCleaner*> cleaners, Database& connection,
                                Preferences& preferences)
        : _cleaners(std::move(cleaners)), _connection(connection), _preferences(preferences) {}
    void DropDatabase() override;

private:
    std::vector<IUserProgressDataTableCleaner*> _cleaners;
    Database& _connection;
    Preferences& _preferences;
};
